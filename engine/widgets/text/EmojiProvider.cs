using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Finds the characters in a text that are shown as pictures.</summary>
public abstract class EmojiProvider
{
    /// <summary>A filter that can reject a picture in a text.</summary>
    public Func<string, BitmapSymbol, bool>? emojiFilter;

    /// <summary>The texture that contains all pictures.</summary>
    public virtual Texture? mainTexture => throw new NotImplementedException();

    /// <summary>Whether a text may contain pictures.</summary>
    public abstract bool HasEmojis(string text);

    public EmojiVO? MatchEmoji(string? text, int offset) =>
        string.IsNullOrEmpty(text) ? null : MatchEmoji(text, offset, text.Length - offset);

    /// <summary>Finds the picture whose characters begin at a position and are not longer than the given length.</summary>
    public abstract EmojiVO? MatchEmoji(string text, int offset, int length);

    public abstract List<EmojiVO> GetAllEmojis();
}
