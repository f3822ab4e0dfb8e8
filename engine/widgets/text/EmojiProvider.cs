using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Knows which characters of a text stand for pictures.</summary>
public abstract class EmojiProvider
{
    /// <summary>May refuse a picture in a text.</summary>
    public Func<string, BitmapSymbol, bool>? emojiFilter;

    /// <summary>The texture that all pictures lie in.</summary>
    public virtual Texture? mainTexture => throw new NotImplementedException();

    /// <summary>Whether it is worth looking at a text.</summary>
    public abstract bool HasEmojis(string text);

    public EmojiVO? MatchEmoji(string? text, int offset) =>
        string.IsNullOrEmpty(text) ? null : MatchEmoji(text, offset, text.Length - offset);

    /// <summary>The picture whose characters begin at a place and are no longer than a length.</summary>
    public abstract EmojiVO? MatchEmoji(string text, int offset, int length);

    public abstract List<EmojiVO> GetAllEmojis();
}
