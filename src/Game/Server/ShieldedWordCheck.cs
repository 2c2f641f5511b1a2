namespace Lanting;

/// <summary>Knows the words that nobody should have to read in a name. The server asks for the same ones.</summary>
public sealed class ShieldedWordCheck : Singleton<ShieldedWordCheck>
{
    string[]? _shieldedWords;

    public bool WordsCheck(string text)
    {
        if (_shieldedWords == null) Log.Error("敏感字库为空");
        return _shieldedWords?.FirstOrDefault(text.Contains) != null;
    }

    protected override void OnCreate() =>
        _shieldedWords = Files.Text("ShieldedWordData.txt")?.Split('、', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
