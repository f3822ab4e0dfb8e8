/*
 * Combines a source, an attribute and a target in a key object that is reused through a static
 * stack. Allocate takes a key from the stack or creates one, Reset fills it, and Recycle puts it
 * back. PropertyVO holds such a key and returns it when the value itself is recycled. After
 * Recycle the former holder must drop its reference, because a later Allocate can hand out the
 * same object.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Identifies an attribute by its id, its source and its target. Keys are pooled; see <see cref="Recycle"/>.</summary>
public class FloatPropertyKey
{
    private static readonly Stack<FloatPropertyKey> _cache = new();

    public PropertyMeta? meta;
    public string? targetId;
    public PropertySource sourceType;

    /// <summary>
    /// Throws if the key has no attribute, as after a look-up of an unknown id.
    /// </summary>
    public int propIdInt => meta!.intId;

    /// <summary>Returns an unused key, whose fields have their previous values.</summary>
    public static FloatPropertyKey Allocate() => _cache.TryPop(out var used) ? used : new FloatPropertyKey();

    public static FloatPropertyKey Allocate(PropertySource sourceType, PropertyMeta? meta, string? targetId)
    {
        var key = Allocate();
        key.Reset(sourceType, meta, targetId);
        return key;
    }

    public static FloatPropertyKey Allocate(PropertySource sourceType, string propId, string? targetId) =>
        Allocate(sourceType, PropertyMeta.Get(propId), targetId);

    /// <summary>
    /// Get searches by the id's text and returns null for an unknown number without logging, unlike
    /// PropertyMeta.GetMeta(int).
    /// </summary>
    public static FloatPropertyKey Allocate(PropertySource sourceType, int psPropKeyProperty, string? psPropKeyId) =>
        Allocate(sourceType, PropertyMeta.Get(psPropKeyProperty), psPropKeyId);

    public void Reset(PropertySource sourceType, PropertyMeta? meta, string? targetId)
    {
        this.sourceType = sourceType;
        this.meta = meta;
        this.targetId = targetId;
    }

    public static void Recycle(FloatPropertyKey? propKey)
    {
        if (propKey != null) _cache.Push(propKey);
    }

    public static void Clear() => _cache.Clear();
}
