namespace Lanting;

/// <summary>Gives a text its colour, size, shadow and outline by the name of a style.</summary>
public sealed class TextStyleView(Text text, TextStyleType initialTextStyle = TextStyleType.None) : Component
{
    public void ApplyStyle(TextStyleType type)
    {
        if (TextStyleAssetCollection.GetAsset(type) is { } style) ApplyStyle(style);
    }

    public void ApplyStyle(TextStyle style)
    {
        (text.Color, text.Size) = (style.TextColor, style.FontSize);
        if (Effect<Shadow>(style.ShadowColor != null) is { } shadow) (shadow.Color, shadow.Offset) = (style.ShadowColor!.Value, style.ShadowSize);
        if (Effect<Outline>(style.OutlineColor != null) is { } outline) (outline.Color, outline.Width) = (style.OutlineColor!.Value, style.OutlineSize);
    }

    protected override void OnStart() => ApplyStyle(initialTextStyle);

    /// <summary>Made when it is wanted and missing, removed when it is there unwanted.</summary>
    T? Effect<T>(bool wanted) where T : Component, new()
    {
        T? effect = text.Owner.Get<T>();
        if (wanted) return effect ?? text.Owner.Add<T>();
        effect?.Destroy();
        return null;
    }
}
