using System.Globalization;
using System.Text;

namespace Lanting.Engine;

/// <summary>
/// Where the player left the window, and how large. It has a file of its own: whoever clears the settings of the game doesn't want
/// to drag the window back.
/// </summary>
sealed record WindowPlace(int Left, int Top, int Width, int Height, bool IsMaximised, bool IsFullScreen)
{
    const string FileName = "window.txt";
    const int SmallestSide = 200, Grip = 100;

    /// None at the first start, and when the screen on which it was is gone.
    public static WindowPlace? Read()
    {
        string[] words = Files.Read(FileName) is { } line ? Encoding.ASCII.GetString(line).Split(' ') : [];
        int[] numbers = [.. words.Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : int.MinValue)];
        if (numbers.Length != 6 || numbers.Contains(int.MinValue) || numbers[2] < SmallestSide || numbers[3] < SmallestSide) return null;
        WindowPlace place = new(numbers[0], numbers[1], numbers[2], numbers[3], numbers[4] == 1, numbers[5] == 1);
        return Sdl.Desktops().Any(place.CanBeGrippedOn) ? place : null;
    }

    public void Write()
    {
        try
        {
            string line = string.Create(CultureInfo.InvariantCulture, $"{Left} {Top} {Width} {Height} {(IsMaximised ? 1 : 0)} {(IsFullScreen ? 1 : 0)}");
            Files.Replace(FileName, Encoding.ASCII.GetBytes(line));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "place of the window");
        }
    }

    /// Enough of its title bar is there to drag it elsewhere.
    bool CanBeGrippedOn((int Left, int Top, int Width, int Height) desktop) =>
        Left + Width > desktop.Left + Grip && Left < desktop.Left + desktop.Width - Grip && Top >= desktop.Top && Top < desktop.Top + desktop.Height - Grip;
}
