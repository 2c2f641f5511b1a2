using System.Text.Json;

namespace Lanting;

public static class JsonHelper
{
    /// <summary>None for "null"; anything else that is no array throws.</summary>
    public static T[]? GetJsonArray<T>(string json) => JsonSerializer.Deserialize<T[]>(json);
}
