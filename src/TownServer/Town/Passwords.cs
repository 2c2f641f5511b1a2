using System.Security.Cryptography;
using System.Text;

namespace Lanting.TownServer;

/// <summary>Passwords and machines' secrets as the book keeps them: salted and hashed.</summary>
static class Passwords
{
    const int SaltBytes = 16, HashBytes = 32;
    const int Rounds = 600_000;

    /// <summary>Hashing a password takes long on purpose. However many come at once, half of the machine stays free for everybody else.</summary>
    static readonly SemaphoreSlim Places = new(Math.Max(Environment.ProcessorCount / 2, 1));

    /// <summary>Takes as long to compare as anybody's.</summary>
    public static byte[] OfNobody { get; } = RandomNumberGenerator.GetBytes(SaltBytes + HashBytes);

    public static async Task<byte[]> Hash(string password) => Salted(await Slowly(password, NewSalt()));

    public static async Task<bool> Matches(string password, byte[] known) => IsSame(await Slowly(password, known[..SaltBytes]), known);

    /// <summary>What a machine made is too long to be guessed and need not wait.</summary>
    public static byte[] HashSecret(string secret) => Salted(Derive(secret, NewSalt(), rounds: 1));

    public static bool MatchesSecret(string secret, byte[] known) => IsSame(Derive(secret, known[..SaltBytes], rounds: 1), known);

    static async Task<(byte[], byte[])> Slowly(string password, byte[] salt)
    {
        await Places.WaitAsync();
        try
        {
            return await Task.Run(() => Derive(password, salt, Rounds));
        }
        finally
        {
            Places.Release();
        }
    }

    static byte[] NewSalt() => RandomNumberGenerator.GetBytes(SaltBytes);

    static (byte[] Salt, byte[] Hash) Derive(string password, byte[] salt, int rounds) =>
        (salt, Rfc2898DeriveBytes.Pbkdf2(Encoding.UTF8.GetBytes(password), salt, rounds, HashAlgorithmName.SHA256, HashBytes));

    static byte[] Salted((byte[] Salt, byte[] Hash) made) => [.. made.Salt, .. made.Hash];

    static bool IsSame((byte[] Salt, byte[] Hash) made, byte[] known) => CryptographicOperations.FixedTimeEquals(made.Hash, known.AsSpan(SaltBytes));
}
