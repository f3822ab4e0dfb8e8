using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays the plane of a square match, and its shadow, which moves away from the plane while it climbs.</summary>
public class ZErasePlaneElement : Component
{
    private const float ClimbSeconds = 0.5f, Height = 256, Shrinking = 0.2f;

    public Transform? shadow, main;

    private ClipPlayer? _anim;

    /// <summary>Animates the shadow for a flight of this duration in seconds: climb, level flight and descent.</summary>
    public void SetShadow(float duration)
    {
        if (shadow == null) return;
        Tweens.Sequence()
            .Append(Tweens.Between(0f, 1f, ClimbSeconds, Climb))
            .AppendInterval(duration - 2 * ClimbSeconds)
            .Append(Tweens.Between(1f, 0f, ClimbSeconds, Climb)).WithLink(SceneObject);
    }

    public void PlayLaunch()
    {
        if (_anim != null) _anim.Play("fx_square_erase_fashe");
    }

    protected void OnCreated() => _anim = GetComponent<ClipPlayer>();

    private void Climb(float t)
    {
        if (shadow == null || main == null) return;
        shadow.Position = main.Position - new Vector3(0, Height * t, 0);
        shadow.LocalScale = new Vector3(1 - Shrinking * t, 1 - Shrinking * t, 1);
    }
}
