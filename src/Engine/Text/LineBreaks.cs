namespace Lanting.Engine;

/// Chinese breaks between any two characters, Latin words stay whole, and punctuation stays with what it belongs to.
static class LineBreaks
{
    const string NeverFirst = "，。、；：！？）》〉」』】〕］｝”’·…—～％℃,.;:!?)]}%";
    const string NeverLast = "（《〈「『【〔［｛“‘￥＃([{$¥#";

    /// Full-width marks that leave half of their square empty, before or after them.
    const string Opening = "（《〈「『【〔［｛“‘", Closing = "，。、；：！？）》〉」』】〕］｝”’";
    const string Pauses = "，。、；：！？…";

    public static bool Allows(int before, int next)
    {
        if (next is ' ' or '\n' || Is(NeverFirst, next) || Is(NeverLast, before)) return false;
        return before is ' ' or '-' || IsWide(before) || IsWide(next);
    }

    /// Two marks in a row share the room between them, or a hole would gape in the line.
    public static bool CloseUp(int mark, int next) => Is(Closing, mark) && (Is(Closing, next) || Is(Opening, next)) || Is(Opening, mark) && Is(Opening, next);

    /// A speaker would take a breath after it.
    public static bool IsPause(int character) => Is(Pauses, character);

    /// Chinese, Japanese, Korean, and everything beyond the first plane.
    static bool IsWide(int character) => character >= 0x2E80 || Is(NeverFirst, character) && character > 0xFF;

    static bool Is(string marks, int character) => character <= char.MaxValue && marks.Contains((char)character);
}
