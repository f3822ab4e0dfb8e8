/*
 * Applies one uniform scale to a centre model and its surroundings, writing only what has changed
 * since the last call.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A model whose center and surroundings can be scaled separately, and whose surroundings can be hidden.</summary>
public class MapScalableObject : Component
{
    public Transform centerModel = null!;
    public SceneObject aroundContainer = null!;
    public Transform[] aroundModels = [];

    /// <summary>
    /// A first call with scale 1 leaves the centre model's own scale as it is.
    /// </summary>
    private float _lastScale = 1;

    public void UpdateState(float scale, bool aroundVisible)
    {
        bool rescaled = scale != _lastScale, switched = aroundContainer.ActiveSelf != aroundVisible;
        _lastScale = scale;
        if (rescaled) centerModel.LocalScale = new Vector3(scale);
        if (switched) aroundContainer.SetActive(aroundVisible);
        // Hidden models miss scale changes, so showing them must write the scale even if it equals
        // the last one.
        if (!aroundVisible || !(rescaled || switched)) return;
        foreach (var model in aroundModels) model.LocalScale = new Vector3(scale);
    }

    public void Test() => UpdateState(0.2f, true);
    public void Test2() => UpdateState(1, false);
}
