using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Lets scripts change settings of particles.
public static partial class UITools
{
    /// <summary>Sets the angle by which each particle rotates per second.</summary>
    public static void SetRotationOverTime(ParticleSystem ps, float degrees) => ps.Spin = degrees;
    public static void SetEmissionEnabled(ParticleSystem ps, bool on) => ps.Emits = on;
    public static void SetEmissionRateOverTime(ParticleSystem ps, float value) => ps.Rate = value;
    public static void SetStartDelay(ParticleSystem ps, float value) => ps.StartDelay = value;
    public static void SetShapeScale(ParticleSystem ps, Vector3 scale) => ps.Source.Scale = scale;

    /// <summary>Advances particles by a time, so that they are already spread when they are first seen.</summary>
    public static void SimulateWithParams(ParticleSystem ps, float t, bool withChildren, bool restart, bool fixedTimeStep) =>
        ps.Simulate(t, withChildren, restart);
}
