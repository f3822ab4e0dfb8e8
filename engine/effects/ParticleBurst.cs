namespace Cinderhold.Engine;

/// <summary>Many particles at once.</summary>
[Authored]
public struct ParticleBurst
{
    /// <summary>Seconds from the start of a round.</summary>
    public float Time;
    public FloatRange Count;
}
