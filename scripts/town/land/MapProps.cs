using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Places instances of templates on the map.</summary>
public static class MapProps
{
    /// <param name="template">The template's path below bundles/Prefabs.</param>
    /// <param name="parent">The parent. It must have no rotation or scale, so that the instance keeps those of its template.</param>
    public static SceneObject Put(string template, Transform parent, Vector3 place)
    {
        var prop = ResourceFacade.instance.LoadTemplate(template, false) ?? throw new ArgumentException($"there is no template '{template}'");
        prop.Transform.SetParent(parent, false);
        prop.Transform.Position = place;
        return prop;
    }

    public static void Remove(SceneObject prop) => ResourceFacade.instance.Unload(prop);

    /// <summary>Animates a prop as if it grew out of the ground.</summary>
    public static void Rise(SceneObject prop, float delay)
    {
        var scale = prop.Transform.LocalScale;
        prop.Transform.LocalScale = Vector3.Zero;
        prop.Transform.TweenScale(scale, 0.3f).WithEase(Ease.OutBack).WithDelay(delay);
    }

    /// <summary>Animates a prop as if it shrank into the ground, and removes it.</summary>
    public static void Sink(SceneObject prop, float delay)
    {
        Tweens.Kill(prop);
        prop.Transform.TweenScale(0f, 0.25f).WithEase(Ease.InQuad).WithDelay(delay).OnComplete(() => Remove(prop));
    }
}
