using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Lanting;

/// <summary>Turns a tree of values into the bytes of a save file. Every text is written once and named by its number afterwards.</summary>
public sealed class SaveWriter
{
    /// <summary>Trees are at most this deep, so that a hostile file cannot exhaust the stack of its reader.</summary>
    public const int MaxDepth = 64;

    readonly Dictionary<string, uint> _texts = [];
    byte[] _bytes = new byte[64 * 1024];
    int _length, _depth;
    Action<ReadOnlyMemory<byte>>? _firstWritten;

    /// <summary>The finished bytes, valid until the next call.</summary>
    /// <param name="firstWritten">Sees the bytes up to the end of the root's first entry, and may still change what lies in the others.</param>
    public ReadOnlyMemory<byte> Write(Dictionary<string, object?> root, Action<ReadOnlyMemory<byte>>? firstWritten = null)
    {
        _length = _depth = 0;
        _texts.Clear();
        _firstWritten = firstWritten;
        WriteNode(root);
        return _bytes.AsMemory(0, _length);
    }

    void WriteValue(object? value)
    {
        switch (value)
        {
            case null: Tag('n'); break;
            case string text: WriteText(text); break;
            case bool flag: Tag(flag ? '1' : '0'); break;
            case int number: BinaryPrimitives.WriteInt32BigEndian(Tag('i', 4), number); break;
            case long number: BinaryPrimitives.WriteInt64BigEndian(Tag('l', 8), number); break;
            case double number: BinaryPrimitives.WriteDoubleBigEndian(Tag('d', 8), number); break;
            case float number: BinaryPrimitives.WriteSingleBigEndian(Tag('f', 4), number); break;
            case decimal number: WriteDecimal(number); break;
            case Dictionary<string, object?> node: WriteNode(node); break;
            case List<object?> list: WriteItems('[', list, CollectionsMarshal.AsSpan(list)); break;
            case object?[] array: WriteItems(']', array, array); break;
            case byte number: Tag('B', 1)[0] = number; break;
            case sbyte number: Tag('b', 1)[0] = (byte)number; break;
            case short number: BinaryPrimitives.WriteInt16BigEndian(Tag('s', 2), number); break;
            case ushort number: BinaryPrimitives.WriteUInt16BigEndian(Tag('S', 2), number); break;
            case char letter: BinaryPrimitives.WriteUInt16BigEndian(Tag('c', 2), letter); break;
            case uint number: BinaryPrimitives.WriteUInt32BigEndian(Tag('I', 4), number); break;
            case ulong number: BinaryPrimitives.WriteUInt64BigEndian(Tag('L', 8), number); break;
            default:
                throw Caught(value, $"Can't serialize object {value} of type {value.GetType().FullName} because it is not a storable type.");
        }
    }

    void WriteNode(Dictionary<string, object?> node)
    {
        Enter(node);
        Tag('{');
        WriteNumber((uint)node.Count);
        foreach ((string key, object? value) in node)
        {
            WriteText(key);
            WriteValue(value);
            if (_depth > 1 || _firstWritten == null) continue;
            _firstWritten(_bytes.AsMemory(0, _length));
            _firstWritten = null;
        }
        _depth--;
    }

    void WriteItems(char tag, object container, ReadOnlySpan<object?> items)
    {
        Enter(container);
        Tag(tag);
        WriteNumber((uint)items.Length);
        foreach (object? item in items) WriteValue(item);
        _depth--;
    }

    void Enter(object container)
    {
        if (++_depth > MaxDepth) throw Caught(container, $"Values are nested more than {MaxDepth} deep.");
    }

    void WriteDecimal(decimal number)
    {
        Span<int> parts = stackalloc int[4];
        decimal.GetBits(number, parts);
        Span<byte> target = Tag('a', 16);
        for (int i = 0; i < 4; i++) BinaryPrimitives.WriteInt32BigEndian(target[(4 * i)..], parts[i]);
    }

    void WriteText(string text)
    {
        ref uint index = ref CollectionsMarshal.GetValueRefOrAddDefault(_texts, text, out bool known);
        if (known)
        {
            Tag('#');
            WriteNumber(index);
            return;
        }
        index = (uint)_texts.Count - 1;
        int length = Encoding.UTF8.GetByteCount(text);
        Tag('$');
        WriteNumber((uint)length);
        Encoding.UTF8.GetBytes(text, Take(length));
    }

    /// <summary>Seven bits a byte, the lowest first.</summary>
    void WriteNumber(uint number)
    {
        while (number >= 0x80)
        {
            Take(1)[0] = (byte)(number | 0x80);
            number >>= 7;
        }
        Take(1)[0] = (byte)number;
    }

    Span<byte> Tag(char tag, int payload = 0)
    {
        Span<byte> target = Take(payload + 1);
        target[0] = (byte)tag;
        return target[1..];
    }

    Span<byte> Take(int count)
    {
        int start = _length;
        _length += count;
        if (_length > _bytes.Length) Array.Resize(ref _bytes, Math.Max(_length, _bytes.Length * 2));
        return _bytes.AsSpan(start, count);
    }

    static CaughtException Caught(object value, string reason) =>
        new($"SerializeObject exception of object of type {value.GetType().FullName}", new InvalidOperationException(reason));
}

/// <summary>A value that cannot be saved, with the reason inside.</summary>
public sealed class CaughtException(string message, Exception inner) : Exception(message, inner);
