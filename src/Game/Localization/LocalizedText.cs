namespace Lanting;

/// <summary>Shows a localized text in the text field beside it. It is translated when it is set.</summary>
public sealed class LocalizedText : Component
{
    Text? _text;
    ILocalizedString? _value;

    /// <summary>The key shown when nobody has set a text before the first frame.</summary>
    public string StaticKey { get; init; } = "";
    public bool ToUpper { get; init; }

    public ILocalizedString? LocalizedString
    {
        get => _value;
        set
        {
            _value = value;
            Apply();
        }
    }

    public Text TextField => _text.Exists() ? _text : _text = Owner.Need<Text>();

    public void Apply() => TextField.Value = (ToUpper && _value != null ? Localization.ToUpper(_value) : _value)?.Translate() ?? "";

    protected override void OnStart()
    {
        if (StaticKey != "" && _value == null) LocalizedString = Localization.Key(StaticKey);
    }
}
