using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Like <see cref="AsyncTexture"/>, with a fallback for pictures that cannot be loaded.</summary>
public class AsyncEtc1Texture : AsyncTexture
{
    /// <summary>For scripts, which must then call <see cref="AsyncTexture.InitInfo"/>.</summary>
    public AsyncEtc1Texture()
    {
    }

    public AsyncEtc1Texture(TextureWidget? texture, string? fallbackPath = null, bool setPixelPerfect = false,
        SceneObject? indicator = null, bool disabled = false)
        : base(texture, fallbackPath, setPixelPerfect, indicator, disabled)
    {
        onLoadTextureFailed += OnOnLoadTextureFailed;
        isETC1 = false;
    }

    public virtual void OnOnLoadTextureFailed()
    {
        if (!string.IsNullOrEmpty(fallbackPath)) path = fallbackPath;
    }

    public override void Dispose()
    {
        onLoadTextureFailed -= OnOnLoadTextureFailed;
        base.Dispose();
    }
}
