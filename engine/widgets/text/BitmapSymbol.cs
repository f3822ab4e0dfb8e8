namespace Cinderhold.Engine;

/// <summary>A picture that stands in a text in place of some characters.</summary>
public sealed class BitmapSymbol
{
    /// <summary>Its height in parts of the font size.</summary>
    internal const float Height = 1.25f;

    /// <summary>The characters that it stands for.</summary>
    public string sequence = "";
    public string spriteName = "";

    public int length => sequence.Length;
    public AtlasSprite? sprite { get; private set; }

    /// <summary>How far the pen moves, in parts of the font size.</summary>
    public float Step => sprite == null || sprite.height == 0 ? 0 : Height * sprite.width / sprite.height;

    /// <summary>Whether an atlas has its sprite.</summary>
    public bool Validate(WidgetAtlas? atlas)
    {
        if (atlas == null) return false;
        sprite = atlas.GetSprite(spriteName);
        return sprite != null;
    }
}
