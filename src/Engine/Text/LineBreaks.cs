namespace Lanting.Engine;

/// Chinese breaks between any two characters, Latin words stay whole, and punctuation stays with what it belongs to.
static class LineBreaks
{
    const string NeverFirst = "，。、；：！？）》〉」』】〕］｝”’·…—～％℃,.;:!?)]}%";
    const string NeverLast = "（《〈「『【〔［｛“‘￥＃([{$¥#";

    public static bool Allows(int before, int next)
    {
        if (next is ' ' or '\n' || Is(NeverFirst, next) || Is(NeverLast, before)) return false;
        return before is ' ' or '-' || IsWide(before) || IsWide(next);
    }

    /// Chinese, Japanese, Korean, and everything beyond the first plane.
    static bool IsWide(int character) => character >= 0x2E80 || Is(NeverFirst, character) && character > 0xFF;

    static bool Is(string marks, int character) => character <= char.MaxValue && marks.Contains((char)character);
}
