using System;

namespace Cinderhold.Engine;

/// <summary>
/// One value of one object while clips change it. When several clips set the value in one frame, it is mixed by their weights.
/// </summary>
internal sealed class AnimatedValue(EngineObject of, Action<object, float>? set, Action<object, Sprite?>? setSprite)
{
    private float _sum, _weight, _bestWeight;
    private Sprite? _sprite;

    public bool IsGone => of.IsDestroyed;
    public bool IsAsked => _weight > 0;

    /// <summary>
    /// Finds a value by the path of its object and a name such as "scale.x", "active" or "Component.member"; null when there is
    /// none.
    /// </summary>
    /// <param name="turns">The angles of the same object, which share one <see cref="AnimatedTurn"/>.</param>
    public static AnimatedValue? Find(SceneObject root, string path, string member, Func<Transform, AnimatedTurn> turns)
    {
        var transform = path == "" ? root.Transform : root.Transform.Find(path);
        if (transform == null) return null;
        var owner = transform.SceneObject;
        if (member == "active") return new(owner, static (o, value) => ((SceneObject)o).SetActive(value > 0.5f), null);
        if (member.StartsWith("rotation.", StringComparison.Ordinal)) return new(transform, turns(transform).Axis(member[^1]), null);
        var (component, rest) = Split(member);
        var target = component == "" ? transform : owner.GetComponent(component);
        if (target == null || AnimatedMember.Find(target.GetType(), rest) is not { } found) return null;
        return new(target, found.Set, found.SetSprite);
    }

    /// <summary>"position.x" is the transform's local position; every other name begins with the type of a component.</summary>
    public static (string Component, string Member) Split(string member)
    {
        if (member.StartsWith("position.", StringComparison.Ordinal)) return ("", "LocalPosition" + member[8..]);
        if (member.StartsWith("scale.", StringComparison.Ordinal)) return ("", "LocalScale" + member[5..]);
        int dot = member.IndexOf('.');
        return dot < 0 ? ("", member) : (member[..dot], member[(dot + 1)..]);
    }

    public void Ask(float value, float weight)
    {
        _sum += value * weight;
        _weight += weight;
    }

    /// <summary>Sprites cannot be mixed: the clip with the greatest weight shows its sprite.</summary>
    public void Ask(Sprite? sprite, float weight)
    {
        _weight += weight;
        if (weight < _bestWeight) return;
        (_sprite, _bestWeight) = (sprite, weight);
    }

    public void Apply()
    {
        if (set != null) set(of, _sum / _weight);
        else setSprite?.Invoke(of, _sprite);
        _sum = 0;
        _weight = 0;
        _bestWeight = 0;
        _sprite = null;
    }
}
