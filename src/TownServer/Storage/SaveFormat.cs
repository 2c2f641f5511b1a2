/*
 * Checks the structure of a stream in one forward pass, through a fixed window. Each value begins
 * with a tag byte that decides what to skip; lists and keyed nodes recurse through SkipEntries. A
 * false from any step ends the walk, so its counters need no repair after a failure.
 */
namespace Lanting.TownServer;

/// <summary>Tells a saved town from anything else. It walks the file without building anything from it.</summary>
sealed class SaveFormat
{
    const int MaxDepth = 64;

    readonly Stream _file;
    readonly byte[] _window = new byte[16 * 1024];
    int _next, _end;
    /// <summary>
    /// Counts the texts written out so far, keys and values alike; a reference must name a number
    /// below it.
    /// </summary>
    uint _texts;
    int _depth;

    SaveFormat(Stream file) => _file = file;

    /// <summary>The file is one whole node, from its first byte to its last.</summary>
    public static bool IsSave(Stream file)
    {
        SaveFormat walk = new(file);
        return walk.Take(out byte tag) && tag == '{' && walk.SkipEntries(hasKeys: true) && !walk.Take(out _);
    }

    bool SkipValue() => Take(out byte tag) && (char)tag switch
    {
        'n' or '0' or '1' => true,
        'B' or 'b' => Skip(1),
        'S' or 's' or 'c' => Skip(2),
        'I' or 'i' or 'f' => Skip(4),
        'L' or 'l' or 'd' => Skip(8),
        'a' => SkipDecimal(),
        '$' or '#' => SkipText(tag),
        '[' or ']' => SkipEntries(hasKeys: false),
        '{' => SkipEntries(hasKeys: true),
        _ => false
    };

    bool SkipEntries(bool hasKeys)
    {
        // The outermost node counts as depth 1, so 64 levels pass and the 65th is refused before
        // recursion can exhaust the stack.
        if (!TakeNumber(out uint count) || ++_depth > MaxDepth) return false;
        for (uint i = 0; i < count; i++)
        {
            if (hasKeys && !(Take(out byte tag) && SkipText(tag))) return false;
            if (!SkipValue()) return false;
        }
        _depth--;
        return true;
    }

    /// <summary>A text is written out where it comes first and named by its number afterwards.</summary>
    bool SkipText(byte tag)
    {
        // The number is a length in bytes after "$", but an earlier text's index after "#".
        if (!TakeNumber(out uint number)) return false;
        if (tag == '#') return number < _texts;
        _texts++;
        return tag == '$' && Skip(number);
    }

    /// <summary>
    /// Sixteen bytes in all: twelve of digits, then sign, scale and two zeros.
    /// </summary>
    bool SkipDecimal() => Skip(12)
        && Take(out byte sign) && sign is 0 or 0x80 && Take(out byte scale) && scale <= 28 && Take(out byte third) && third == 0 && Take(out byte last) && last == 0;

    /// <summary>
    /// Seven bits a byte, lowest first, and a byte below 0x80 ends it: 0xAC 0x02 is 44 + 2 * 128 =
    /// 300. A fifth byte that still continues is refused.
    /// </summary>
    bool TakeNumber(out uint number)
    {
        number = 0;
        for (int shift = 0; shift < 35 && Take(out byte next); shift += 7)
        {
            number |= (uint)(next & 0x7F) << shift;
            if (next < 0x80) return true;
        }
        return false;
    }

    bool Take(out byte next)
    {
        next = 0;
        if (_next == _end && !Refill()) return false;
        next = _window[_next++];
        return true;
    }

    bool Skip(uint bytes)
    {
        while (bytes > 0)
        {
            if (_next == _end && !Refill()) return false;
            uint part = Math.Min(bytes, (uint)(_end - _next));
            _next += (int)part;
            bytes -= part;
        }
        return true;
    }

    /// <summary>
    /// Overwrites the window, so call it only when all of it has been consumed.
    /// </summary>
    bool Refill()
    {
        (_next, _end) = (0, _file.Read(_window));
        return _end > 0;
    }
}
