using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Makes the asset context of one <see cref="BuildingSpriteComponent"/>.</summary>
public interface IBldSpriteCtxFactory
{
    BldSpriteAssetContext? Create(MapDisplayData data);
    BldSpriteAssetContext Create(string? spriteName, string? templateName);
    void Dispose();
}
