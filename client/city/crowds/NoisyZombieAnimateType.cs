namespace Cinderhold;

/// <summary>What the figures of a crowd are.</summary>
public enum NoisyZombieAnimateType
{
    /// <summary>Sprites with a clip for each of eight directions.</summary>
    NZA_2D,

    NZA_3D,

    /// <summary>Drawn all at once, and switched off while the crowd is hidden.</summary>
    NZA_3D_Instancing,
}
