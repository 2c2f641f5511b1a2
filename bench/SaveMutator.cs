using System.Buffers.Binary;
using System.Text;

namespace Lanting;

/// <summary>
/// Breaks a save in ways that a reader could stumble over: it knows where numbers, lengths, names and nodes lie. Of what it makes,
/// some can still be read, and says something else.
/// </summary>
sealed class SaveMutator
{
    static readonly byte[] Kinds = [.. "n01ildfa$#{[]BbsScIL"u8];
    static readonly byte[][] Lengths = [[0], [1], [0x7F], [0xFF, 0x7F], [0xFF, 0xFF, 0xFF, 0x03], [0xFF, 0xFF, 0xFF, 0xFF, 0x07], [0xFF, 0xFF, 0xFF, 0xFF, 0x0F], [0x80, 0x80, 0x80, 0x80, 0x80, 0]];
    static readonly long[] Numbers = [0, -1, 1, long.MinValue, long.MaxValue, int.MinValue, int.MaxValue, BitConverter.DoubleToInt64Bits(double.NaN), BitConverter.DoubleToInt64Bits(1e300)];

    readonly byte[] _save;
    readonly List<Part> _parts = [];
    byte[] _room;
    int _length;

    /// <summary>One value or name: its kind stands at <c>At</c>, then a length or a number up to <c>Inside</c>, then all that belongs to it.</summary>
    readonly record struct Part(int At, int Inside, int End, bool IsName);

    public SaveMutator(byte[] save)
    {
        _save = save;
        _room = new byte[save.Length * 2 + 100_000];
        int end = Find(0, isName: false);
        if (end != save.Length) throw new InvalidDataException("The save has another form than this bench knows.");
    }

    SaveMutator(SaveMutator other) => (_save, _parts, _room) = (other._save, other._parts, new byte[other._room.Length]);

    /// <summary>For another thread.</summary>
    public SaveMutator Copy() => new(this);

    /// <summary>Valid until the next call.</summary>
    public ReadOnlySpan<byte> Mutant(Random random)
    {
        _save.CopyTo(_room, 0);
        _length = _save.Length;
        // After the first change the others hit where they may.
        for (int changes = random.Next(4) == 0 ? random.Next(2, 6) : 1; changes > 0; changes--) Change(random);
        return _room.AsSpan(0, _length);
    }

    void Change(Random random)
    {
        Part part = Any(random), other = Any(random);
        int at = random.Next(_length), run = Math.Min(random.Next(1, 40), _length - at);
        switch (random.Next(16))
        {
            case 0: _room[at] ^= (byte)(1 << random.Next(8)); break;
            case 1: random.NextBytes(_room.AsSpan(at, run)); break;
            case 2: Put(at, run, []); break;
            case 3: Put(at, 0, _room.AsSpan(random.Next(_length - run), run).ToArray()); break;
            case 4: _length = at; break;
            case 5: Put(_length, 0, _save.AsSpan(0, Math.Min(_save.Length, 50_000)).ToArray()); break;
            case 6: _room[part.At] = random.GetItems(Kinds, 1)[0]; break;
            case 7: Number(random); break;
            case 8: Put(part.At + 1, part.Inside - part.At - 1, random.GetItems(Lengths, 1)[0]); break;
            case 9 when part.Inside > part.At + 1: _room[part.At + 1] += (byte)random.Next(-1, 2); break; // one more, or one less, than there are
            case 10: Put(part.At, part.End - part.At, Save(other)); break;
            case 11: Put(part.At, part.End - part.At, []); break;
            case 12: Put(part.At, 0, Save(part)); break;
            case 13: Put(part.At, part.End - part.At, random.Next(3) switch { 0 => "n"u8.ToArray(), 1 => [(byte)'{', 0], _ => [(byte)'[', 0] }); break;
            case 14: Nest(part, random); break;
            case 15: Put(part.At, part.End - part.At, [(byte)'$', 4, .. Encoding.UTF8.GetBytes(random.GetItems<string>(["GRID", "0 -1", "Cash", "\0\0\0\0", "NaN,", "汉a"], 1)[0])]); break;
        }
    }

    void Number(Random random)
    {
        for (int tries = 0; tries < 100; tries++)
        {
            Part part = Any(random);
            int size = part.End - part.At - 1;
            if ("ildfaBbsScIL"u8.IndexOf(_save[part.At]) < 0 || part.End > _length) continue;
            Span<byte> number = stackalloc byte[16];
            BinaryPrimitives.WriteInt64BigEndian(number, random.GetItems(Numbers, 1)[0]);
            BinaryPrimitives.WriteInt64BigEndian(number[8..], random.GetItems(Numbers, 1)[0]);
            number[..size].CopyTo(_room.AsSpan(part.At + 1));
            return;
        }
    }

    /// <summary>Deeper than a town ever is, and as deep as a stack can't be.</summary>
    void Nest(Part part, Random random)
    {
        byte[] lists = new byte[random.Next(2) == 0 ? 2 * random.Next(1, 100) : 80_000];
        for (int i = 0; i < lists.Length; i += 2) (lists[i], lists[i + 1]) = ((byte)'[', 1);
        Put(part.At, 0, lists);
    }

    Part Any(Random random) => _parts[random.Next(_parts.Count)];

    /// <summary>Large nodes only in part, so that mutants don't grow without end.</summary>
    byte[] Save(Part part) => _save[part.At..Math.Min(part.End, part.At + 20_000)];

    void Put(int at, int removed, ReadOnlySpan<byte> bytes)
    {
        at = Math.Min(at, _length);
        removed = Math.Min(removed, _length - at);
        int length = _length - removed + bytes.Length;
        if (length > _room.Length) Array.Resize(ref _room, length * 2);
        _room.AsSpan(at + removed, _length - at - removed).CopyTo(_room.AsSpan(at + bytes.Length));
        bytes.CopyTo(_room.AsSpan(at));
        _length = length;
    }

    /// <summary>Finds all parts from here on.</summary>
    /// <returns>Where this one ends.</returns>
    int Find(int at, bool isName)
    {
        int index = _parts.Count, inside = at + 1, end;
        _parts.Add(default);
        switch ((char)_save[at])
        {
            case '$':
                int letters = Length(ref inside);
                end = inside + letters;
                break;
            case '#':
                Length(ref inside);
                end = inside;
                break;
            case '{' or '[' or ']':
                int count = Length(ref inside);
                end = inside;
                for (int i = 0; i < count; i++)
                {
                    if (_save[at] == '{') end = Find(end, isName: true);
                    end = Find(end, isName: false);
                }
                break;
            default:
                end = inside + (char)_save[at] switch { 'i' or 'f' or 'I' => 4, 'l' or 'd' or 'L' => 8, 'a' => 16, 'B' or 'b' => 1, 's' or 'S' or 'c' => 2, _ => 0 };
                break;
        }
        _parts[index] = new Part(at, inside, end, isName);
        return end;
    }

    int Length(ref int at)
    {
        int length = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte next = _save[at++];
            length |= (next & 0x7F) << shift;
            if (next < 0x80) return length;
        }
    }
}
