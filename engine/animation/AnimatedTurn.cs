using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The angles of an object that clips turn. They cannot always be read back out of its rotation as they were given.</summary>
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
        // Something else may have turned it meanwhile.
        if (transform.LocalRotation != _given) _angles = transform.LocalEulerAngles;
        _angles[axis] = degrees;
        transform.LocalEulerAngles = _angles;
        _given = transform.LocalRotation;
    }
}
