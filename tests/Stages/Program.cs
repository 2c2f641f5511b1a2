namespace Lanting;

/// <summary>Opens one stage in a window, or saves the pictures of all of them.</summary>
public static class StageProgram
{
    public static int Main(string[] args)
    {
        Console.Error.WriteLine("No stage is called " + string.Join(' ', args));
        return 2;
    }
}
