using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Moves an object smoothly to a position: fast at first, then ever slower. The component disables itself at the end.</summary>
public sealed class SpringPosition : Component
{
    public Vector3 target;
    public float strength = 10;
    public bool InWorld;

    /// <summary>Whether the movement follows game time instead of real time.</summary>
    public bool UsesGameTime;

    /// <summary>Raised at the end of the movement.</summary>
    public event Action? onFinished;

    /// <summary>Starts moving an object to a position in its parent's space.</summary>
    public static SpringPosition Begin(SceneObject of, Vector3 target, float strength)
    {
        var spring = of.GetComponent<SpringPosition>() ?? of.AddComponent<SpringPosition>();
        spring.target = target;
        spring.strength = strength;
        spring.InWorld = false;
        spring.onFinished = null;
        spring.Enabled = true;
        return spring;
    }

    private void OnFrame()
    {
        var at = InWorld ? Transform.Position : Transform.LocalPosition;
        float part = WidgetMath.SpringLerp(strength, UsesGameTime ? Time.DeltaTime : Time.UnscaledDeltaTime);
        var next = Vector3.Lerp(at, target, part);
        // Half a unit of the interface is not visible; a unit of the world is much larger.
        bool arrived = Vector3.Distance(next, target) < (InWorld ? 0.0005f : 0.25f);
        if (arrived) next = target;
        if (InWorld) Transform.Position = next;
        else Transform.LocalPosition = next;
        if (!arrived) return;
        Enabled = false;
        onFinished?.Invoke();
    }
}
