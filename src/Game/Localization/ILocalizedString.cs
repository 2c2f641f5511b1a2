namespace Lanting;

/// <summary>A text that is put into words only when it is shown, in the language of that moment.</summary>
public interface ILocalizedString
{
    string Translate();
}
