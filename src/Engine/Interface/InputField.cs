namespace Lanting.Engine;

/// <summary>
/// One line of the player's own words: caret, selection, clipboard, committed text of input methods. A text wider than the field
/// shows the part around the caret. Tab leads to the next field of the same box.
/// </summary>
public sealed class InputField : Widget, IPointerClickHandler
{
    const float FirstRepeat = 0.4f, Repeat = 0.04f, Blink = 1.1f;
    const char Dot = '•';

    static readonly Color Marked = new(67, 169, 138, 90);
    static readonly Keys[] Moves = [Keys.Left, Keys.Right, Keys.Home, Keys.End, Keys.Delete];

    readonly Text _text;
    readonly Text? _hint;
    Image? _caretImage, _selection;
    string _value = "", _half = "";
    int _caret, _anchor, _first;
    float _blink, _untilRepeat;
    Vector2 _followed;

    public InputField(Text text, Text? hint = null)
    {
        (_text, _hint) = (text, hint);
        (_text.Rich, _text.Fit) = (false, TextFit.OneLine);
        Show();
    }

    public string Value
    {
        get => _value;
        set
        {
            value = Fitting(value ?? "");
            if (value == _value) return;
            _value = value;
            _caret = _anchor = value.Length;
            Show();
            Guard.Raise(Changed, value, this);
        }
    }

    /// <summary>0 = any.</summary>
    public int MaxLength { get; set; }

    /// <summary>None = any printable character.</summary>
    public Func<char, bool>? Allows { get; set; }

    public bool Password { get; set; }
    public bool IsFocused { get; private set; }
    public event Action<string>? Changed;

    /// <summary>Enter, or focus lost.</summary>
    public event Action<string>? Submitted;

    /// <summary>Enter alone, after Submitted: for the last field of a form.</summary>
    public event Action? Confirmed;

    public void Focus()
    {
        if (IsFocused || !IsUsable) return;
        IsFocused = true;
        Input.Typed += Type;
        (_anchor, _caret) = (0, _value.Length);
        Show();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (IsFocused || !IsUsable) return;
        Focus();
        _anchor = _caret = IndexUnder(e);
        Show();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (!IsFocused) return;
        _caret = IndexUnder(e);
        if (!IsShiftDown) _anchor = _caret;
        _followed = e.Position;
        Show();
    }

    protected override void OnUpdate()
    {
        if (!IsFocused) return;
        if (!IsUsable || Press == null && WasPressedElsewhere())
        {
            Leave(submits: true);
            return;
        }
        if (Press is { } press && press.Position != _followed)
        {
            _followed = press.Position;
            _caret = IndexUnder(press);
            Show();
        }
        ReadKeys();
        _blink = (_blink + Time.UnscaledDelta) % Blink;
        // Stays lit for a while after each stroke, then breathes.
        float light = Math.Clamp(1.5f + 2 * MathF.Cos(_blink / Blink * MathF.Tau), 0, 1);
        if (_caretImage != null) _caretImage.Color = _text.Color with { A = (byte)(255 * light) };
    }

    internal override void Joined()
    {
        _selection = Ui.Image(_text.Owner, "Selection", Place.Left(0, _text.Size * 1.3f));
        _caretImage = Ui.Image(_text.Owner, "Caret", Place.Left(2, _text.Size * 1.3f));
        _selection.Color = Marked;
        _selection.TakesPointer = _caretImage.TakesPointer = false;
        Show();
    }

    internal override void SwitchedOff()
    {
        base.SwitchedOff();
        Leave(submits: false);
    }

    static bool IsShiftDown => Input.IsDown(Keys.LeftShift) || Input.IsDown(Keys.RightShift);

    /// Windows reports AltGr as Control and Alt together, and many keyboards need it to write @ or ł.
    static bool IsCommandDown => !Input.IsDown(Keys.RightAlt) && (Input.IsDown(Keys.LeftControl) || Input.IsDown(Keys.RightControl) || Input.IsDown(Keys.LeftWindows));

    int From => Math.Min(_caret, _anchor);
    int To => Math.Max(_caret, _anchor);

    void Leave(bool submits)
    {
        if (!IsFocused) return;
        IsFocused = false;
        Input.Typed -= Type;
        _anchor = _caret;
        Show();
        if (submits) Guard.Raise(Submitted, _value, this);
    }

    void LeaveForNextField(int way)
    {
        SceneObject form = Owner.Parent!;
        for (int i = 1; i < form.ChildCount; i++)
        {
            int place = (Owner.SiblingIndex + i * way + form.ChildCount) % form.ChildCount;
            if (form.Child(place).Get<InputField>() is not { IsUsable: true } next) continue;
            Leave(submits: true);
            next.Focus();
            return;
        }
    }

    void Type(char character)
    {
        switch (character)
        {
            case '\r' or '\n':
                Leave(submits: true);
                Guard.Raise(Confirmed, this);
                break;
            case '\t':
                LeaveForNextField(IsShiftDown ? -1 : 1);
                break;
            case '\b':
                if (From == To) _anchor = Step(_caret, -1);
                Insert("");
                break;
            default:
                // rare characters arrive in two halves and count only as a whole
                _half += character;
                if (char.IsHighSurrogate(character)) break;
                if (!char.IsControl(character) && !IsCommandDown) Insert(_half);
                _half = "";
                break;
        }
    }

    void ReadKeys()
    {
        _untilRepeat -= Time.UnscaledDelta;
        foreach (Keys key in Moves)
        {
            bool isNew = Input.WasPressed(key);
            if (!isNew && (!Input.IsDown(key) || _untilRepeat > 0)) continue;
            _untilRepeat = isNew ? FirstRepeat : Repeat;
            Do(key);
        }
        if (!IsCommandDown) return;
        if (Input.WasPressed(Keys.A)) Select(0, _value.Length);
        if (Input.WasPressed(Keys.V)) Insert(Desktop.Clipboard);
        if (From == To || Password) return;
        if (Input.WasPressed(Keys.C) || Input.WasPressed(Keys.X)) Desktop.Clipboard = _value[From..To];
        if (Input.WasPressed(Keys.X)) Insert("");
    }

    void Do(Keys key)
    {
        if (key == Keys.Delete)
        {
            if (From == To) _anchor = Step(_caret, 1);
            Insert("");
            return;
        }
        bool leavesSelection = From != To && !IsShiftDown;
        int caret = key switch
        {
            Keys.Left => leavesSelection ? From : Step(_caret, -1),
            Keys.Right => leavesSelection ? To : Step(_caret, 1),
            Keys.Home => 0,
            _ => _value.Length
        };
        Select(IsShiftDown ? _anchor : caret, caret);
    }

    void Select(int anchor, int caret)
    {
        (_anchor, _caret) = (anchor, caret);
        Show();
    }

    /// In place of the selection.
    void Insert(string typed)
    {
        string before = _value[..From], after = _value[To..], old = _value;
        typed = Fitting(typed, before.Length + after.Length);
        _value = before + typed + after;
        Select(before.Length + typed.Length, before.Length + typed.Length);
        if (_value != old) Guard.Raise(Changed, _value, this);
    }

    /// What may stand here, as far as there is room. A character of two halves is never cut apart.
    string Fitting(string text, int taken = 0)
    {
        string allowed = string.Concat(text.Where(character => !char.IsControl(character) && Allows?.Invoke(character) != false));
        if (MaxLength <= 0 || taken + allowed.Length <= MaxLength) return allowed;
        int room = Math.Max(0, MaxLength - taken);
        return allowed[..(room > 0 && char.IsHighSurrogate(allowed[room - 1]) ? room - 1 : room)];
    }

    int Step(int from, int by)
    {
        int to = Math.Clamp(from + by, 0, _value.Length);
        return to > 0 && to < _value.Length && char.IsLowSurrogate(_value[to]) ? to + by : to;
    }

    void Show()
    {
        _blink = 0;
        string shown = Password ? new string(Dot, _value.Length) : _value;
        float room = _text.OwnerOrNone == null ? float.PositiveInfinity : _text.Rect.Size.X;
        _first = Math.Min(_first, _caret);
        while (_first < _caret && Width(shown[_first.._caret]) > room) _first = Step(_first, 1);
        while (_first > 0 && Width(shown[Step(_first, -1)..]) <= room) _first = Step(_first, -1);
        int end = shown.Length;
        while (end > _caret && Width(shown[_first..end]) > room) end = Step(end, -1);
        _text.Value = shown[_first..end];
        if (_hint != null) _hint.Enabled = _value.Length == 0;
        if (_caretImage == null || _selection == null) return;

        _caretImage.Enabled = IsFocused;
        _selection.Enabled = IsFocused && From != To;
        float start = Start(room), from = start + WidthTo(From), to = start + WidthTo(To);
        _caretImage.Rect.AnchoredPosition = new Vector2(start + WidthTo(_caret) - 1, 0);
        _selection.Rect.AnchoredPosition = new Vector2(from, 0);
        _selection.Rect.SizeDelta = _selection.Rect.SizeDelta with { X = to - from };
        if (IsFocused && Pictures.Device != null) Sdl.WriteAt(_caretImage.Rect.WorldArea);
    }

    float Start(float room) => (room - Width(_text.Value)) * ((int)_text.Align % 3) / 2;
    float WidthTo(int index) => Width(_text.Value[..Math.Clamp(index - _first, 0, _text.Value.Length)]);
    float Width(string text) => text.Length == 0 ? 0 : Fonts.Measure(text, _text.Size, _text.Typeface).X;

    int IndexUnder(PointerEvent e)
    {
        float x = _text.Rect.Under(e).X - _text.Rect.Area.X - Start(_text.Rect.Size.X);
        int index = _first, last = _first + _text.Value.Length;
        while (index < last && (WidthTo(index) + WidthTo(Step(index, 1))) / 2 < x) index = Step(index, 1);
        return index;
    }

    static bool WasPressedElsewhere()
    {
        IReadOnlyList<Touch> touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
            if (touches[i].Phase == TouchPhase.Began) return true;
        return false;
    }
}
