using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Creates the asset context of a <see cref="BuildingSpriteComponent"/>.</summary>
public interface IBldSpriteCtxFactory
{
    BldSpriteAssetContext? Create(MapDisplayData data);
    BldSpriteAssetContext Create(string? spriteName, string? templateName);
    void Dispose();
}
