/*
 * Scatters copies of a template under this object at random offsets, with a random pause after
 * each one. The first frame starts a routine that creates the copies and records them in a list,
 * and destroying this object destroys the copies still in that list.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Creates copies of an effect at random positions in an area, one after another.</summary>
public class GuideRangeEffectCreator : Component
{
    private const float LeastInterval = 0.033f;

    public SceneObject? template;
    public int count;
    public float birthMaxInterval;

    /// <summary>Half of the area's width and height.</summary>
    public Vector2 range;
    public float scale = 1;

    private readonly List<SceneObject> _runtimeInsts = [];

    private void OnFirstFrame()
    {
        if (template != null) StartRoutine(Scatter(template));
    }

    private void OnObjectDestroyed()
    {
        foreach (var copy in _runtimeInsts)
            if (copy != null) copy.Destroy();
        _runtimeInsts.Clear();
    }

    private IEnumerator Scatter(SceneObject effect)
    {
        // Raises a smaller maximum, such as 0, to 0.033 so that the bounds of the random pause
        // below are never reversed.
        birthMaxInterval = Math.Max(birthMaxInterval, LeastInterval);
        for (int i = 0; i < count; i++)
        {
            var copy = Copy(effect, Transform);
            // A range of (100, 50) gives x from -100 to 100 and y from -50 to 50.
            copy.Transform.LocalPosition = new Vector3(EngineRandom.Range(-range.X, range.X), EngineRandom.Range(-range.Y, range.Y), 0);
            copy.Transform.LocalScale = new Vector3(scale);
            copy.SetActive(true);
            _runtimeInsts.Add(copy);
            yield return new WaitSeconds(EngineRandom.Range(LeastInterval, birthMaxInterval));
        }
    }
}
