using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A set of shader properties with their values: the base of materials, property blocks and the global values.</summary>
public class ShaderValues
{
    // There are only a few properties, and searching a short array is faster than hashing.
    private int[] _ids = [];
    private ShaderValue[] _values = [];

    public int Count { get; private set; }
    public bool IsEmpty => Count == 0;

    /// <summary>Changes with every change of a value.</summary>
    public int Version { get; private set; }

    public void SetFloat(ShaderProperty property, float value) => Set(property, new ShaderValue(new Vector4(value, 0, 0, 0)));
    public void SetInt(ShaderProperty property, int value) => SetFloat(property, value);
    public void SetVector(ShaderProperty property, Vector4 value) => Set(property, new ShaderValue(value));
    public void SetColor(ShaderProperty property, Color value) => Set(property, new ShaderValue((Vector4)value));
    public void SetTexture(ShaderProperty property, Texture? value) => Set(property, new ShaderValue(value));
    /// <summary>Stores a reference to the array. After changing the array, set it again.</summary>
    public void SetFloats(ShaderProperty property, float[] values) => Set(property, new ShaderValue(values));
    public void SetVectors(ShaderProperty property, Vector4[] values) => Set(property, new ShaderValue(values));
    public void SetMatrices(ShaderProperty property, Matrix4x4[] values) => Set(property, new ShaderValue(values));

    public void SetMatrix(ShaderProperty property, in Matrix4x4 value)
    {
        // Cameras set their matrices many times a frame, so the array of the old value is reused.
        if (TryGet(property, out var old) && old.Reference is Matrix4x4[] { Length: 1 } kept)
        {
            kept[0] = value;
            Version++;
        }
        else SetMatrices(property, [value]);
    }

    public float GetFloat(ShaderProperty property) => GetVector(property).X;
    public int GetInt(ShaderProperty property) => (int)GetFloat(property);
    public Vector4 GetVector(ShaderProperty property) => TryGet(property, out var value) ? value.Vector : default;
    public Color GetColor(ShaderProperty property) => GetVector(property);
    public Texture? GetTexture(ShaderProperty property) => TryGet(property, out var value) ? value.Reference as Texture : null;
    public float[]? GetFloats(ShaderProperty property) => TryGet(property, out var value) ? value.Reference as float[] : null;
    public Matrix4x4 GetMatrix(ShaderProperty property) =>
        TryGet(property, out var value) && value.Reference is Matrix4x4[] { Length: > 0 } kept ? kept[0] : default;

    public bool Has(ShaderProperty property) => TryGet(property, out _);

    public bool TryGet(ShaderProperty property, out ShaderValue value)
    {
        int at = Array.IndexOf(_ids, property.Id, 0, Count);
        value = at < 0 ? default : _values[at];
        return at >= 0;
    }

    public void Set(ShaderProperty property, ShaderValue value)
    {
        int at = Array.IndexOf(_ids, property.Id, 0, Count);
        if (at < 0)
        {
            at = Count++;
            if (at == _ids.Length)
            {
                Array.Resize(ref _ids, Math.Max(4, at * 2));
                Array.Resize(ref _values, _ids.Length);
            }
            _ids[at] = property.Id;
        }
        _values[at] = value;
        Version++;
    }

    public void Remove(ShaderProperty property)
    {
        int at = Array.IndexOf(_ids, property.Id, 0, Count);
        if (at < 0) return;
        Count--;
        (_ids[at], _values[at]) = (_ids[Count], _values[Count]);
        _values[Count] = default;
        Version++;
    }

    public void Clear()
    {
        Array.Clear(_values, 0, Count);
        Count = 0;
        Version++;
    }

    /// <summary>Copies all values of another set. Other values of this set are kept.</summary>
    public void CopyFrom(ShaderValues other)
    {
        for (int i = 0; i < other.Count; i++)
        {
            // The array of a single matrix is written in place, so it must not be shared.
            var value = other._values[i];
            Set(other._ids[i], value.Reference is Matrix4x4[] { Length: 1 } matrix ? new ShaderValue((Matrix4x4[])matrix.Clone()) : value);
        }
    }

    /// <summary>The properties with their values, by index.</summary>
    public (ShaderProperty Property, ShaderValue Value) this[int index] => (_ids[index], _values[index]);
}
