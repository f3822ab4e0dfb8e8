namespace Cinderhold.Engine;

/// <summary>A picture that replaces a sequence of characters in a text.</summary>
public sealed class BitmapSymbol
{
    /// <summary>The height as a share of the font size.</summary>
    internal const float Height = 1.25f;

    /// <summary>The characters that the picture replaces.</summary>
    public string sequence = "";
    public string spriteName = "";

    public int length => sequence.Length;
    public AtlasSprite? sprite { get; private set; }

    /// <summary>The width as a share of the font size.</summary>
    public float Step => sprite == null || sprite.height == 0 ? 0 : Height * sprite.width / sprite.height;

    /// <summary>Finds the sprite in an atlas. False when it is missing.</summary>
    public bool Validate(WidgetAtlas? atlas)
    {
        if (atlas == null) return false;
        sprite = atlas.GetSprite(spriteName);
        return sprite != null;
    }
}
