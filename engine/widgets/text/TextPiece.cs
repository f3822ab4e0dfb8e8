namespace Cinderhold.Engine;

/// <summary>A character or emoji that was laid out.</summary>
internal struct TextPiece
{
    /// <summary>Where it stands in the text, and how many characters it takes there.</summary>
    public int Index, Length;

    /// <summary>The character; 0 for an emoji.</summary>
    public int Code;

    public BitmapSymbol? Symbol;
    public int Style;

    /// <summary>How far the pen moves, in parts of the font size.</summary>
    public float Advance;

    /// <summary>From the beginning of its line, in units.</summary>
    public float X;

    public readonly bool IsBreak => Code == '\n';
    public readonly bool IsSpace => Code is ' ' or '\t' or 0x3000;
}

/// <summary>A line of laid out text: which pieces it has, and which characters of the text.</summary>
internal readonly record struct TextLine(int First, int Count, float Width, int Start, int End, bool EndsParagraph);
