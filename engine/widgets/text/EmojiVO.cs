namespace Cinderhold.Engine;

/// <summary>A picture that texts may hold.</summary>
public sealed class EmojiVO
{
    public BitmapSymbol symbol = new();
}
