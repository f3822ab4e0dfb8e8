using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates textures and sprites from an asset, which can be a sprite, a texture or an image file stored as bytes.</summary>
public sealed class ZResourceManagerEx : SingletonNew<ZResourceManagerEx>
{
    /// <summary>The name of textures that this class created. Only these textures are destroyed.</summary>
    private const string MadeName = "__kiln_dyn";

    public string? ReadOnlyPath { get; private set; }
    public string? ReadWritePath { get; private set; }
    public int RetryTime { get; set; } = 30;
    public int InternetReachability { get; set; }

    public void SetReadOnlyPath(string? path)
    {
        if (string.IsNullOrEmpty(path)) throw new ArgumentException("Readonly path is invalid.");
        ReadOnlyPath = path;
    }

    public void Shutdown()
    {
    }

    public Texture2D? LoadTexFromRaw(string path) => Load(path) switch
    {
        Texture2D texture => texture,
        TextAsset image => MakeTexture(image),
        _ => null,
    };

    /// <param name="border">The left, bottom, right and top borders in pixels, which are not stretched.</param>
    public Sprite? LoadImageOrRaw(TextAsset image, Vector4 border) => MakeSprite(MakeTexture(image), border);

    /// <summary>An asset that is a sprite already is returned unchanged, with its own border.</summary>
    public Sprite? LoadImageOrRaw(string path, Vector4 border) => Load(path) switch
    {
        Sprite sprite => sprite,
        Texture2D texture => MakeSprite(texture, border),
        TextAsset image => LoadImageOrRaw(image, border),
        _ => null,
    };

    public void ReleaseTex(Texture2D? texture)
    {
        if (texture != null && texture.Name == MadeName) texture.Destroy();
    }

    public void DestroyRawImageTexture(SpriteWidget? widget)
    {
        if (widget == null || widget.spriteName != MadeName) return;
        widget.spriteName = "";
        widget.Destroy();
    }

    public void DestroyRawSpriteTexture(SpriteRenderer renderer)
    {
        var sprite = renderer.Sprite;
        renderer.Sprite = null;
        if (sprite != null) ReleaseTex(sprite.Texture);
    }

    private static EngineObject? Load(string path) => ZResourceManager.Instance.CreateSync<EngineObject>(path, false);

    private static Texture2D? MakeTexture(TextAsset image)
    {
        var texture = new Texture2D(2, 2) { Name = MadeName };
        if (texture.LoadImage(image.Bytes)) return texture;
        texture.Destroy();
        return null;
    }

    private static Sprite? MakeSprite(Texture2D? texture, Vector4 border) =>
        texture == null ? null : new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), 100, border);
}
