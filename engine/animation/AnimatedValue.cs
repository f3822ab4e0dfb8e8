using System;

namespace Cinderhold.Engine;

/// <summary>One value of one object while clips move it: what several clips ask for at once is mixed by their weights.</summary>
internal sealed class AnimatedValue(EngineObject of, Action<object, float>? set, Action<object, Sprite?>? setSprite)
{
    private float _sum, _weight, _bestWeight;
    private Sprite? _sprite;

    public bool IsGone => of.IsDestroyed;
    public bool IsAsked => _weight > 0;

    /// <summary>Finds it by a path of objects and by "scale.x", "active" or "Component.member"; null when it is not there.</summary>
    /// <param name="turns">Of the same object, shared by its three angles.</param>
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

    /// <summary>"position.x" is the transform's local position; all else begins with a component.</summary>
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

    /// <summary>Pictures cannot be mixed: the clip with the most weight shows its own.</summary>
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
        (_sum, _weight, _bestWeight, _sprite) = (0, 0, 0, null);
    }
}
