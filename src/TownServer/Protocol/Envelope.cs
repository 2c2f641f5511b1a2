using System.Security.Cryptography;
using System.Text;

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

    public static string Seal(string fields)
    {
        using Aes aes = Aes.Create();
        aes.Key = Key;
        return Convert.ToBase64String(aes.EncryptEcb(Encoding.UTF8.GetBytes(fields), PaddingMode.PKCS7));
    }

    /// <summary>Throws <see cref="FormatException"/> or <see cref="CryptographicException"/> for what was not sealed by this key.</summary>
    public static string Open(string sealedFields)
    {
        using Aes aes = Aes.Create();
        aes.Key = Key;
        return Encoding.UTF8.GetString(aes.DecryptEcb(Convert.FromBase64String(sealedFields), PaddingMode.PKCS7));
    }

    /// <summary>A typed text may travel only when it cannot be taken for the next field.</summary>
    public static bool CanCarry(string value) => !value.Any(letter => letter is '&' or '=' || char.IsControl(letter));
}
