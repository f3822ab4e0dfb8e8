namespace Cinderhold.Engine;

/// <summary>A number of particles that are emitted at once.</summary>
[Authored]
public struct ParticleBurst
{
    /// <summary>The time in seconds from the start of the system's cycle.</summary>
    public float Time;
    public FloatRange Count;
}
