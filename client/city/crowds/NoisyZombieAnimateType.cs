namespace Cinderhold;

/// <summary>How the figures of a crowd are displayed.</summary>
public enum NoisyZombieAnimateType
{
    /// <summary>As sprites with a clip for each of eight directions.</summary>
    NZA_2D,

    NZA_3D,

    /// <summary>As 3D models that are drawn together. They are deactivated while the crowd is hidden.</summary>
    NZA_3D_Instancing,
}
