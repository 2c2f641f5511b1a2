namespace Lanting.TownServer;

/// <summary>Tells a saved town from anything else. It walks the file without building anything from it.</summary>
ref struct SaveFormat
{
    const int MaxDepth = 64;

    ReadOnlySpan<byte> _left;
    uint _texts;
    int _depth;

    /// <summary>The file is one whole node, from its first byte to its last.</summary>
    public static bool IsSave(ReadOnlySpan<byte> file)
    {
        SaveFormat walk = new() { _left = file };
        return file is [(byte)'{', ..] && walk.SkipValue() && walk._left.IsEmpty;
    }

    bool SkipValue()
    {
        if (_left.IsEmpty) return false;
        byte tag = _left[0];
        _left = _left[1..];
        return (char)tag switch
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
    }

    bool SkipEntries(bool hasKeys)
    {
        if (!TakeNumber(out uint count) || ++_depth > MaxDepth) return false;
        for (uint i = 0; i < count; i++)
        {
            if (hasKeys && !SkipKey()) return false;
            if (!SkipValue()) return false;
        }
        _depth--;
        return true;
    }

    bool SkipKey()
    {
        if (_left.IsEmpty) return false;
        byte tag = _left[0];
        _left = _left[1..];
        return SkipText(tag);
    }

    /// <summary>A text is written out where it comes first and named by its number afterwards.</summary>
    bool SkipText(byte tag)
    {
        if (!TakeNumber(out uint number)) return false;
        if (tag == '#') return number < _texts;
        _texts++;
        return tag == '$' && Skip(number);
    }

    bool SkipDecimal() => _left.Length >= 16 && _left[12] is 0 or 0x80 && _left[13] <= 28 && _left[14] == 0 && _left[15] == 0 && Skip(16);

    bool TakeNumber(out uint number)
    {
        number = 0;
        for (int shift = 0; shift < 35 && !_left.IsEmpty; shift += 7)
        {
            byte next = _left[0];
            _left = _left[1..];
            number |= (uint)(next & 0x7F) << shift;
            if (next < 0x80) return true;
        }
        return false;
    }

    bool Skip(uint bytes)
    {
        if (bytes > _left.Length) return false;
        _left = _left[(int)bytes..];
        return true;
    }
}
