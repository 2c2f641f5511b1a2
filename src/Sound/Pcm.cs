using System.Buffers.Binary;

namespace Lanting.Sound;

/// <summary>Samples as sound cards and files want them.</summary>
public static class Pcm
{
    /// <summary>16 bit, little-endian, with a whisper of noise that keeps quiet tails smooth.</summary>
    public static byte[] Bytes(ReadOnlySpan<float> sound)
    {
        byte[] bytes = new byte[sound.Length * 2];
        var chance = new Chance(7);
        for (int i = 0; i < sound.Length; i++)
        {
            float x = sound[i] * 32767;
            if (x != 0) x += 0.5f * (chance.Noise() + chance.Noise());
            BinaryPrimitives.WriteInt16LittleEndian(bytes.AsSpan(i * 2), (short)Math.Clamp(MathF.Round(x), -32768, 32767));
        }
        return bytes;
    }

    /// <summary>A stereo wave file.</summary>
    public static void WriteWave(string path, ReadOnlySpan<float> sound)
    {
        byte[] data = Bytes(sound);
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + data.Length);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1);
        file.Write((short)2);
        file.Write(Signal.Rate);
        file.Write(Signal.Rate * 4);
        file.Write((short)4);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(data.Length);
        file.Write(data);
    }
}
