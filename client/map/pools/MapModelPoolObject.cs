using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>A sprite model of a <see cref="MapModelPool"/>.</summary>
public class MapModelPoolObject(SceneObject container, SpriteRenderer renderer)
{
    /// <summary>The model's slot in its pool.</summary>
    public int id;

    public SceneObject container { get; } = container;
    public Transform containerTrans => container.Transform;
    public SpriteRenderer renderer { get; } = renderer;
    public Transform modelTrans => renderer.Transform;
}
