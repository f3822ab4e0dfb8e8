using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A driver for targets that move. Pass <see cref="RequestEndPos"/> to the style as the parameter "requestEndPos".</summary>
public class EffectCameraDynamicEndPosDriver : UIEndPosWithHeartbeatDriver
{
    private readonly Transform _transform;
    private readonly Camera _effectCamera, _uiCamera;

    /// <summary>The positions of the cameras at the start of the flight.</summary>
    public Vector3 startUiCameraPos, startEfectCameraPos;

    public EffectCameraDynamicEndPosDriver(Transform transform, Camera effectCamera, Camera uiCamera,
        PoolParticleLifeController? heartbeatEffect = null, float effectDuration = 0,
        string? heartbeatAudio = null, List<BaseAnimationDriver>? belongList = null)
            : base(transform, heartbeatEffect, effectDuration, heartbeatAudio, belongList)
    {
        _transform = transform;
        _effectCamera = effectCamera;
        _uiCamera = uiCamera;
        (startUiCameraPos, startEfectCameraPos) = (uiCamera.Transform.Position, effectCamera.Transform.Position);
        CommonUtil.LogIsNull(_effectCamera, nameof(effectCamera));
        CommonUtil.LogIsNull(_uiCamera, nameof(uiCamera));
    }

    /// <summary>Returns the target's position in the space of the interface's root.</summary>
    public Vector3 RequestEndPos() => UIUtil.GetUiPositionWithUIWorldPos(_transform.Position);
}
