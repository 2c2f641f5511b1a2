/*
 * Feeds the parts one by one into a single SHA-256, so {1, 2}, {3} hashes the same as {1}, {2, 3}.
 */
using System.Security.Cryptography;

namespace Lanting;

public static class Sha256
{
    /// <summary>Of all parts one after the other.</summary>
    public static byte[] HashToBytes(params byte[][] parts)
    {
        using IncrementalHash hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (byte[] part in parts) hash.AppendData(part);
        return hash.GetHashAndReset();
    }
}
