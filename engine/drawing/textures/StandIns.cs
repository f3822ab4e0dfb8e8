namespace Cinderhold.Engine;

/// <summary>The pictures that replace broken content. They are made to be noticed.</summary>
internal static class StandIns
{
    private static Texture2D? _texture;

    public static Texture2D Texture
    {
        get
        {
            if (_texture != null) return _texture;
            _texture = new Texture2D(32, 32) { Name = "stand-in", Filter = TextureFilter.Point, Wrap = TextureWrap.Repeat };
            for (int y = 0; y < 32; y++)
                for (int x = 0; x < 32; x++) _texture.SetPixel(x, y, (x / 8 + y / 8) % 2 == 0 ? Color.Magenta : Color.Black);
            return _texture;
        }
    }
}
