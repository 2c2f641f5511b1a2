namespace Lanting;

/// <summary>The player's presents to friends: one for each.</summary>
public static class Presents
{
    const int Given = 1;

    static Presents() => Statics.OnReset(() => GivenEvent = null);

    /// <summary>Tells the friend's number.</summary>
    public static event Action<int>? GivenEvent;

    public static bool IsGiven(int friend) => Progress.GetInt(Key(friend)) != 0;

    /// <summary>Nothing is sent a second time.</summary>
    /// <param name="failed">Without an answer, too.</param>
    public static void Give(int friend, Action failed)
    {
        if (IsGiven(friend))
        {
            GivenEvent?.Invoke(friend);
            return;
        }
        Patience patience = new(failed);
        MyGameServer.SendGift(friend, outcome =>
        {
            bool inTime = patience.End();
            if (outcome is not (1 or 2))
            {
                if (inTime) failed();
                return;
            }
            Note(friend);
            AudioManager.Play(Clip.RewardPling);
            Const.ShowDescPanel("", "friends.gift_sent", null);
        });
    }

    /// <summary>One for each who has none yet.</summary>
    /// <param name="done">Tells how many arrived, and why others didn't.</param>
    public static void GiveAll(IEnumerable<int> friends, Action<int, string> done) => OneByOne.Ask(friends.Where(friend => !IsGiven(friend)), (friend, answered) => MyGameServer.SendGift(friend, outcome =>
    {
        if (outcome is 1 or 2) Note(friend);
        answered(outcome);
    }), done);

    static void Note(int friend)
    {
        Progress.Set(Key(friend), Given);
        GivenEvent?.Invoke(friend);
    }

    static string Key(int friend) => "giveXYZ" + Profile.Text(friend);
}
