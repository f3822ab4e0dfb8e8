using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The particles that a figure shoots. They were designed for one direction and can be rotated to any of the eight directions.
/// </summary>
internal sealed class AimedParticles(ParticleSystem bullet)
{
    private const int FirstMirrored = 5;

    private readonly Vector3 _initVelocity = bullet.Velocity, _initForce = bullet.Force, _initRot = bullet.Transform.LocalEulerAngles;

    public static AimedParticles? Of(ParticleSystem? bullet) => bullet == null ? null : new AimedParticles(bullet);

    public void Fire() => bullet.Play();

    public void Hide() => bullet.SceneObject.SetActive(false);

    public void Aim(int stateIndex)
    {
        bullet.SceneObject.SetActive(true);
        bullet.Transform.LocalEulerAngles = _initRot + new Vector3(0, 0, MapUtils.STATE_ADD_ROTATION[stateIndex]);
        var turn = MapUtils.ATTACK_OFFSET_MATRIX[stateIndex];
        var mirror = new Vector3(stateIndex < FirstMirrored ? 1 : -1, 1, 1);
        bullet.Velocity = Vector3.Transform(_initVelocity, turn) * mirror;
        bullet.Force = Vector3.Transform(_initForce, turn) * mirror;
    }
}
