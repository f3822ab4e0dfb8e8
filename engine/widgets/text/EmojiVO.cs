namespace Cinderhold.Engine;

/// <summary>A picture that can be used in texts.</summary>
public sealed class EmojiVO
{
    public BitmapSymbol symbol = new();
}
