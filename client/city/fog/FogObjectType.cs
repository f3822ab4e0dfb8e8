/*
 * Selects the fog object to create, while Invalid marks a configuration that was reset.
 */
namespace Cinderhold;

/// <summary>The kinds of fog objects.</summary>
public enum FogObjectType
{
    Invalid = -1,
    FullAndOpaque, SingleBorder, Revealed, RevealingFog, RevealDisplay, AreaTransparentDisplay,
    Preserve1, Preserve2, Preserve3, Preserve4, Preserve5, Preserve6, Preserve7,
}
