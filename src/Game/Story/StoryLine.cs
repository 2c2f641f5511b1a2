namespace Lanting;

/// <summary>Tells the episodes of the story. The opening one is number 0.</summary>
public static class StoryLine
{
    public static string Of(int episode) => $"story.{episode}";

    public static void Show(int episode, Action? ended = null) => TalkView.Instance.Show(Talks.Of(Of(episode)), ended);
}
