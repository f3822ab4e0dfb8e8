using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Draws an object to a place as a spring would: fast at first, then ever slower. It ends by itself.</summary>
public sealed class SpringPosition : Component
{
    public Vector3 target;
    public float strength = 10;
    public bool InWorld;

    /// <summary>Keeps to the game's clock, which may stand still.</summary>
    public bool UsesGameTime;

    /// <summary>Told when it arrived.</summary>
    public event Action? onFinished;

    /// <summary>Lets an object move to a place beside its siblings.</summary>
    public static SpringPosition Begin(SceneObject of, Vector3 target, float strength)
    {
        var spring = of.GetComponent<SpringPosition>() ?? of.AddComponent<SpringPosition>();
        (spring.target, spring.strength, spring.InWorld, spring.onFinished) = (target, strength, false, null);
        spring.Enabled = true;
        return spring;
    }

    private void OnFrame()
    {
        var at = InWorld ? Transform.Position : Transform.LocalPosition;
        float part = WidgetMath.SpringLerp(strength, UsesGameTime ? Time.DeltaTime : Time.UnscaledDeltaTime);
        var next = Vector3.Lerp(at, target, part);
        // Half a unit of the interface is not seen any more; in the world a unit is larger.
        bool arrived = Vector3.Distance(next, target) < (InWorld ? 0.0005f : 0.25f);
        if (arrived) next = target;
        if (InWorld) Transform.Position = next;
        else Transform.LocalPosition = next;
        if (!arrived) return;
        Enabled = false;
        onFinished?.Invoke();
    }
}
