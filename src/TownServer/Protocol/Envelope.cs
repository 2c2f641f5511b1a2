using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Lanting.TownServer;

/// <summary>
/// How the fields of a request travel: "name=value" pairs joined by "&amp;", enciphered. It keeps curious eyes out of a log,
/// no more; game and server must agree on both texts below.
/// </summary>
public static class Envelope
{
    public const string ClearanceHeader = "CLEARANCE";
    public const string Clearance = "LANTING_TOWN_GATES";

    static readonly byte[] Key = "lanting-river-16"u8.ToArray();
    static readonly byte[] FileKey = "lanting-river-and-thirty-2-boats"u8.ToArray();

    public static string Seal(string fields) => Encipher(Encoding.UTF8.GetBytes(fields), Key);

    /// <summary>Throws <see cref="FormatException"/> or <see cref="CryptographicException"/> for what was not sealed by this key.</summary>
    public static string Open(string sealedFields) => Encoding.UTF8.GetString(Decipher(sealedFields, Key));

    /// <summary>Whole files have a key of their own.</summary>
    public static string SealFile(byte[] content) => Encipher(content, FileKey);
    public static byte[] OpenFile(string sealedContent) => Decipher(sealedContent, FileKey);

    /// <summary>The error of somebody who read a body that no game has written.</summary>
    internal static bool IsSpoilt(Exception error) =>
        error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException or CryptographicException;

    /// <summary>A typed text may travel only when it cannot be taken for the next field.</summary>
    public static bool CanCarry(string value) => !value.Any(letter => letter is '&' or '=' || char.IsControl(letter));

    static string Encipher(byte[] content, byte[] key)
    {
        using Aes aes = Aes.Create();
        aes.Key = key;
        return Convert.ToBase64String(aes.EncryptEcb(content, PaddingMode.PKCS7));
    }

    static byte[] Decipher(string content, byte[] key)
    {
        using Aes aes = Aes.Create();
        aes.Key = key;
        return aes.DecryptEcb(Convert.FromBase64String(content), PaddingMode.PKCS7);
    }
}
