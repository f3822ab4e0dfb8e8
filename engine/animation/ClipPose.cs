/*
 * Blends the playing clips into one pose for root and its parts. Callers sample each clip with
 * Ask, which passes weighted values to shared AnimatedValue objects, and then call Apply once to
 * write the results and empty the list for the next round. Lookups by path and member are cached
 * until one of them leads to something that is gone.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Applies the values of one or several clips to an object and its parts.</summary>
internal sealed class ClipPose(SceneObject root)
{
    /// <summary>
    /// Clips that move the same member share one entry, so their weights meet there. A member that
    /// was not found is kept as null, which spares a repeated search and warning.
    /// </summary>
    private readonly Dictionary<(string Path, string Member), AnimatedValue?> _values = [];
    private readonly Dictionary<AnimationClip, AnimatedValue?[]> _byClip = [];
    private readonly Dictionary<Transform, AnimatedTurn> _turns = [];
    private readonly List<AnimatedValue> _asked = [];

    public void Ask(AnimationClip clip, float place, float weight)
    {
        if (weight <= 0) return;
        var values = ValuesOf(clip);
        if (Array.Exists(values, static value => value is { IsGone: true }))
        {
            // A part of the object was destroyed, and another one may have taken its place.
            _values.Clear();
            _byClip.Clear();
            values = ValuesOf(clip);
        }
        for (int i = 0; i < clip.Curves.Count; i++)
            if (values[i] is { } value)
                Join(value).Ask(clip.Curves[i].Values.Evaluate(place), weight);
        for (int i = 0; i < clip.PictureRows.Count; i++)
            if (values[clip.Curves.Count + i] is { } value)
                Join(value).Ask(ShownAt(clip.PictureRows[i], place), weight);
    }

    public void Apply()
    {
        foreach (var value in _asked)
            if (!value.IsGone)
                value.Apply();
        _asked.Clear();
    }

    private AnimatedValue Join(AnimatedValue value)
    {
        if (!value.IsAsked) _asked.Add(value);
        return value;
    }

    private AnimatedValue?[] ValuesOf(AnimationClip clip)
    {
        if (_byClip.TryGetValue(clip, out var known)) return known;
        // Curves come first, then picture rows: with 3 curves and 2 rows, row 1 sits at index 4.
        // Ask relies on the same layout.
        var values = new AnimatedValue?[clip.Curves.Count + clip.PictureRows.Count];
        for (int i = 0; i < clip.Curves.Count; i++) values[i] = Find(clip, clip.Curves[i].Path, clip.Curves[i].Member);
        for (int i = 0; i < clip.PictureRows.Count; i++) values[clip.Curves.Count + i] = Find(clip, clip.PictureRows[i].Path, clip.PictureRows[i].Member);
        return _byClip[clip] = values;
    }

    private AnimatedValue? Find(AnimationClip clip, string path, string member)
    {
        if (_values.TryGetValue((path, member), out var known)) return known;
        var found = AnimatedValue.Find(root, path, member, TurnOf);
        if (found == null) Log.Warning($"clip {clip.Name} moves '{path}: {member}', which {root.Name} does not have");
        return _values[(path, member)] = found;
    }

    private AnimatedTurn TurnOf(Transform transform) =>
        _turns.TryGetValue(transform, out var turn) ? turn : _turns[transform] = new AnimatedTurn(transform);

    private static Sprite? ShownAt(AnimationClip.Pictures row, float place)
    {
        // The tolerance lets a place just short of a time count as reached: with times 0, 0.5 and
        // 1, place 0.49995 already gives picture 1. A place before the first time gives picture 0.
        int at = 0;
        while (at + 1 < row.Times.Length && row.Times[at + 1] <= place + 1e-4f) at++;
        return at < row.Shown.Length ? row.Shown[at] : null;
    }
}
