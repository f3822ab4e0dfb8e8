/*
 * Pairs a pooled FloatPropertyKey with a number and the text made from it. Allocate takes an
 * object from the static stack and Reset fills it, which includes fetching a key from the other
 * pool. The text is made on the first read of valueString and kept until the value changes or
 * Reset is called. Recycle returns both the key and the object to their pools, after which the
 * caller must not use either.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// An attribute with its value. The objects are pooled, since lists of them are rebuilt whenever a building or a hero changes.
/// </summary>
public class PropertyVO
{
    private static readonly Stack<PropertyVO> _cacheStack = new();

    public FloatPropertyKey? propertyKey { get; private set; }
    private float _value;
    private string? _valueString;

    /// <summary>
    /// This and the three properties below read through the key, so they throw on a recycled
    /// object, whose key is null. This one also throws if the attribute is unknown.
    /// </summary>
    public int propIdInt => propertyKey!.propIdInt;
    public PropertyMeta? meta => propertyKey!.meta;
    public string? targetId => propertyKey!.targetId;
    public PropertySource sourceType => propertyKey!.sourceType;

    public float value
    {
        get => _value;
        set
        {
            // An equal value keeps the text that was already made; a different one discards it.
            if (_value == value) return;
            _value = value;
            _valueString = null;
        }
    }

    /// <summary>The value in the format for players.</summary>
    public string valueString => _valueString ??= Format(_value * (meta?.signal ?? 1), meta?.showType ?? PropertyShowType.None, false);

    /// <summary>Returns an unused object with its previous values.</summary>
    public static PropertyVO Allocate() => _cacheStack.TryPop(out var used) ? used : new PropertyVO();

    public static PropertyVO Allocate(PropertySource sourceType, PropertyMeta? meta, string? targetId, float value)
    {
        var property = Allocate();
        property.Reset(sourceType, meta, targetId, value);
        return property;
    }

    public static PropertyVO Allocate(PropertySource sourceType, string propId, string? targetId, float value) =>
        Allocate(sourceType, PropertyMeta.Get(propId), targetId, value);

    public static PropertyVO Allocate(PropertySource sourceType, int psPropKeyProperty, string? psPropKeyId, float value) =>
        Allocate(sourceType, PropertyMeta.Get(psPropKeyProperty), psPropKeyId, value);

    public void Reset(PropertySource sourceType, PropertyMeta? meta, string? targetId, float value)
    {
        // Recycle leaves an object without a key, so each reuse takes one here. The parameterless
        // Allocate does not do this, and its caller has to call Reset.
        propertyKey = FloatPropertyKey.Allocate(sourceType, meta, targetId);
        _value = value;
        _valueString = null;
    }

    public static void Recycle(PropertyVO? prop)
    {
        if (prop == null) return;
        FloatPropertyKey.Recycle(prop.propertyKey);
        // The key can now be handed to another object, so this one must not keep a reference to
        // it.
        prop.propertyKey = null;
        _cacheStack.Push(prop);
    }

    public static void Recycle(IEnumerable<PropertyVO>? props)
    {
        // Null counts as an empty sequence. The collection itself keeps its entries, so its owner
        // has to clear it afterwards.
        foreach (var prop in props ?? []) Recycle(prop);
    }

    public static void Clear() => _cacheStack.Clear();

    public static void ResetStatic() => Clear();

    /// <summary>
    /// Supports fewer formats than <see cref="PropertyUtils.FormatPropertyValue"/>. All others are written as whole numbers.
    /// </summary>
    private static string Format(float value, PropertyShowType showType, bool ignorePlusSign)
    {
        if (showType is PropertyShowType.Percent or PropertyShowType.Time or PropertyShowType.SpeedMinute or PropertyShowType.SpeedHour)
            return PropertyUtils.FormatPropertyValue(value, showType, ignorePlusSign, false);
        // The cast drops the fraction: 12.7 is shown as "+" and the text for 12.
        return PropertyUtils.Sign(value, ignorePlusSign) + CommonUtil.GetDiamondString((int)Math.Abs(value));
    }
}
