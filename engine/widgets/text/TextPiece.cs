namespace Cinderhold.Engine;

/// <summary>A character or emoji in a text layout.</summary>
internal struct TextPiece
{
    /// <summary>The index and length of its characters in the text.</summary>
    public int Index, Length;

    /// <summary>The character; 0 for an emoji.</summary>
    public int Code;

    public BitmapSymbol? Symbol;
    public int Style;

    /// <summary>The width as a share of the font size.</summary>
    public float Advance;

    /// <summary>The distance from the start of the line, in units.</summary>
    public float X;

    public readonly bool IsBreak => Code == '\n';
    public readonly bool IsSpace => Code is ' ' or '\t' or 0x3000;
}

/// <summary>A line of a text layout, as a range of pieces and a range of characters.</summary>
internal readonly record struct TextLine(int First, int Count, float Width, int Start, int End, bool EndsParagraph);
