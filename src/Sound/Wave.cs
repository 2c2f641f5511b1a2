using System.Buffers.Binary;

namespace Lanting.Sound;

/// <summary>Sounds as files that any player opens: stereo, 16 bit, <see cref="Signal.Rate"/>.</summary>
public static class Wave
{
    /// <summary>Samples begin here and fill the rest of the file.</summary>
    public const int HeaderSize = 44;

    public static byte[] Write(ReadOnlySpan<float> sound)
    {
        int size = sound.Length * sizeof(short);
        byte[] wave = new byte[HeaderSize + size];
        using BinaryWriter file = new(new MemoryStream(wave));
        file.Write("RIFF"u8);
        file.Write(HeaderSize - 8 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Signal.Rate);
        file.Write(Signal.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(size);
        // A whisper of noise keeps quiet tails smooth.
        Chance chance = new(7);
        foreach (float x in sound)
            file.Write((short)Math.Clamp(MathF.Round(x == 0 ? 0 : x * short.MaxValue + 0.5f * (chance.Noise() + chance.Noise())), short.MinValue, short.MaxValue));
        return wave;
    }

    /// <summary>The samples of a file written here; none when it is torn.</summary>
    public static byte[]? Read(Stream file)
    {
        if (!IsWhole(file)) return null;
        byte[] samples = new byte[file.Length - HeaderSize];
        file.ReadExactly(samples);
        return samples;
    }

    /// <summary>Reads the header only.</summary>
    public static bool IsWhole(Stream file)
    {
        Span<byte> header = stackalloc byte[HeaderSize];
        return file.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) == HeaderSize && header.StartsWith("RIFF"u8)
            && BinaryPrimitives.ReadInt32LittleEndian(header[^4..]) == file.Length - HeaderSize;
    }
}
