using System.Security.Cryptography;
using System.Text;

namespace Lanting;

public static class SecurityUtils
{
    /// <summary>A short name for a text, as hosted backends know it. It protects nothing.</summary>
    public static string ToHashedString(string text) => Convert.ToHexString(SHA1.HashData(Encoding.ASCII.GetBytes(text)));
}
