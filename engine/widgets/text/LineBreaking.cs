namespace Cinderhold.Engine;

/// <summary>Decides where a line can end: at spaces, and between characters of scripts without spaces, such as Chinese.</summary>
internal static class LineBreaking
{
    // A closing mark never begins a line, and an opening mark never ends one.
    private const string Closing = "，。、！？；：）》】」』〉”’…—～·%,.!?;:)]}", Opening = "（《【「『〈“‘([{";

    public static bool CanBreakBetween(in TextPiece before, in TextPiece after)
    {
        if (before.IsSpace) return !after.IsSpace;
        if (after.IsSpace) return false;
        if (!IsFree(before) && !IsFree(after)) return before.Code == '-' && after.Code > '9';
        return !IsOneOf(Closing, after.Code) && !IsOneOf(Opening, before.Code);
    }

    /// <summary>Whether the character belongs to a script without spaces.</summary>
    private static bool IsFree(in TextPiece piece) => piece.Symbol != null || IsIdeograph(piece.Code);

    private static bool IsOneOf(string marks, int code) => code is > 0 and < 0x10000 && marks.Contains((char)code);

    private static bool IsIdeograph(int code) => code is >= 0x2E80 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFE7 or >= 0x1F300;
}
