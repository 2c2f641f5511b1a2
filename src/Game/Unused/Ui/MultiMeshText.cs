/*
 * Writing gives every field the same string; reading asks only the first, or yields an empty
 * string without fields.
 */
namespace Lanting;

/// <summary>One text in several fields.</summary>
public sealed class MultiMeshText(params Text[] texts) : Component
{
    public string Text
    {
        get => texts.Length > 0 ? texts[0].Value : "";
        set
        {
            foreach (Text text in texts) text.Value = value;
        }
    }
}
