namespace Cinderhold;

/// <summary>The materials of the fog pack, in the order of the pack.</summary>
public enum FogMatType
{
    OpaqueFog, TransparentFogEdge, TransparentFogRevealer, TransparentFogFadeMat, TransparentFogBorderFadeMat, TransparentDisplayFog,
    AreaTransparentFog, TransparentBuildingFog,
    Preserve1, Preserve2, Preserve3, Preserve4, Preserve5, Preserve6, Preserve7,
}
