using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Text;

namespace Lanting;

/// <summary>
/// Reads the bytes of a save file back into a tree of values. Files also come from other players: every length is checked
/// against the bytes that are left, and no more values are built than a town can have. What is not sound throws.
/// </summary>
public ref struct SaveReader
{
    /// <summary>Eight islands full of houses have a fifth of it; a friend's town needn't be as large as one's own may be.</summary>
    public const int MostValues = 10_000_000, MostFriendValues = 2_000_000;

    static readonly object True = true, False = false;

    readonly List<string> _texts;
    ReadOnlySpan<byte> _left;
    int _depth, _valuesLeft;

    SaveReader(ReadOnlySpan<byte> file, int mostValues)
    {
        _texts = [];
        _left = file;
        _valuesLeft = Math.Min(mostValues, file.Length); // each has a byte at least
    }

    public static Dictionary<string, object?> Read(ReadOnlySpan<byte> file, int mostValues = MostValues) =>
        new SaveReader(file, mostValues).ReadValue() as Dictionary<string, object?> ?? throw new InvalidDataException("The file holds no node.");

    /// <summary>Optimised at once: a save is read when the game starts, before the runtime has warmed up.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    object? ReadValue()
    {
        char tag = (char)Take(1)[0];
        switch (tag)
        {
            case 'n': return null;
            case '0': return False;
            case '1': return True;
            case 'i': return BinaryPrimitives.ReadInt32BigEndian(Take(4));
            case 'l': return BinaryPrimitives.ReadInt64BigEndian(Take(8));
            case 'd': return BinaryPrimitives.ReadDoubleBigEndian(Take(8));
            case 'f': return BinaryPrimitives.ReadSingleBigEndian(Take(4));
            case 'a': return ReadDecimal();
            case '$' or '#': return ReadText(tag);
            case '{': return ReadNode();
            case '[': return ReadItems();
            case ']': return ReadItems().ToArray();
            case 'B': return Take(1)[0];
            case 'b': return (sbyte)Take(1)[0];
            case 's': return BinaryPrimitives.ReadInt16BigEndian(Take(2));
            case 'S': return BinaryPrimitives.ReadUInt16BigEndian(Take(2));
            case 'c': return (char)BinaryPrimitives.ReadUInt16BigEndian(Take(2));
            case 'I': return BinaryPrimitives.ReadUInt32BigEndian(Take(4));
            case 'L': return BinaryPrimitives.ReadUInt64BigEndian(Take(8));
            default: throw new InvalidDataException($"Unknown type ({tag}) encountered.");
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Dictionary<string, object?> ReadNode()
    {
        int count = Enter(bytesEach: 3);
        Dictionary<string, object?> node = new(count);
        for (int i = 0; i < count; i++) node.Add(ReadText((char)Take(1)[0]), ReadValue());
        _depth--;
        return node;
    }

    List<object?> ReadItems()
    {
        int count = Enter(bytesEach: 1);
        List<object?> items = new(count);
        for (int i = 0; i < count; i++) items.Add(ReadValue());
        _depth--;
        return items;
    }

    int Enter(int bytesEach)
    {
        if (++_depth > SaveWriter.MaxDepth) throw new InvalidDataException("Values are nested too deep.");
        uint count = ReadNumber();
        if (count > _left.Length / bytesEach) throw EndOfStream();
        // The node itself costs more than a few values.
        _valuesLeft -= (int)count + 1;
        return _valuesLeft >= 0 ? (int)count : throw new InvalidDataException("No town has so many values.");
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    string ReadText(char tag)
    {
        uint number = tag is '$' or '#' ? ReadNumber() : throw new InvalidDataException($"A key begins with ({tag}) and is no text.");
        if (tag == '#') return number < _texts.Count ? _texts[(int)number] : throw new InvalidDataException("String table index out of bounds.");
        if (number > _left.Length) throw EndOfStream();
        string text = Encoding.UTF8.GetString(Take((int)number));
        _texts.Add(text);
        return text;
    }

    decimal ReadDecimal()
    {
        ReadOnlySpan<byte> source = Take(16);
        Span<int> parts = stackalloc int[4];
        for (int i = 0; i < 4; i++) parts[i] = BinaryPrimitives.ReadInt32BigEndian(source[(4 * i)..]);
        return new decimal(parts);
    }

    uint ReadNumber()
    {
        uint number = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = Take(1)[0];
            number |= (uint)(next & 0x7F) << shift;
            if (next < 0x80) return number;
        }
        throw new InvalidDataException("Invalid length.");
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > _left.Length) throw EndOfStream();
        ReadOnlySpan<byte> taken = _left[..count];
        _left = _left[count..];
        return taken;
    }

    static EndOfStreamException EndOfStream() => new("Unexpected end of stream.");
}
