using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The angles of an object that a clip rotates. They are stored here, since they cannot always be read back from the object's
/// rotation.
/// </summary>
internal sealed class AnimatedTurn(Transform transform)
{
    private Vector3 _angles;
    private Quaternion _given;

    public Action<object, float> Axis(char name) => name switch
    {
        'x' => (_, degrees) => Set(0, degrees),
        'y' => (_, degrees) => Set(1, degrees),
        _ => (_, degrees) => Set(2, degrees),
    };

    private void Set(int axis, float degrees)
    {
        // Other code may have rotated the object since the last frame.
        if (transform.LocalRotation != _given) _angles = transform.LocalEulerAngles;
        _angles[axis] = degrees;
        transform.LocalEulerAngles = _angles;
        _given = transform.LocalRotation;
    }
}
