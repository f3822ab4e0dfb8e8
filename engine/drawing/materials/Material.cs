using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A shader with values for its properties.</summary>
public sealed class Material : EngineObject
{
    private readonly ShaderValues _values = new();
    private readonly SortedSet<string> _keywords = [];
    private Shader _shader;
    private int _renderQueue = -1;
    private int? _switches;

    /// <summary>Creates a material. Without a shader it uses a stand-in that is easy to notice.</summary>
    public Material(Shader? shader)
    {
        if (shader == null) Log.Error("a material was made without a shader; a stand-in is shown");
        _shader = shader == null ? Shader.StandIn : shader;
        Name = _shader.Name;
    }

    /// <summary>Creates a material for a shader found by name; an unknown name is logged.</summary>
    public Material(string shader) : this(BuiltInShaders.FindOrStandIn(shader))
    {
    }

    /// <summary>Creates an independent copy of a material.</summary>
    public Material(Material source)
    {
        _shader = source._shader;
        Name = source.Name;
        CopyFrom(source);
    }

    private protected override EngineObject CopyAsset() => new Material(this);

    public Shader Shader
    {
        get => _shader;
        set
        {
            _shader = value == null ? Shader.StandIn : value;
            _switches = null;
            Painter.AreLooksStale = true;
        }
    }

    /// <summary>The position in the drawing order. It is the shader's until it is set; -1 restores the shader's.</summary>
    public int RenderQueue
    {
        get => _renderQueue < 0 ? _shader.RenderQueue : _renderQueue;
        set
        {
            if (_renderQueue == value) return;
            _renderQueue = value;
            Painter.AreLooksStale = true;
        }
    }


    public int PassCount => _shader.Passes.Count;

    public Color Color { get => GetColor(ShaderProperty.Color); set => SetColor(ShaderProperty.Color, value); }
    public Texture? MainTexture { get => GetTexture(ShaderProperty.MainTexture); set => SetTexture(ShaderProperty.MainTexture, value); }

    /// <summary>How often the main texture repeats, and where it starts.</summary>
    public Vector2 MainTextureScale
    {
        get => GetVector(ShaderProperty.MainTexturePlace) is var place ? new(place.X, place.Y) : default;
        set => SetVector(ShaderProperty.MainTexturePlace, new(value, MainTextureOffset.X, MainTextureOffset.Y));
    }

    public Vector2 MainTextureOffset
    {
        get => GetVector(ShaderProperty.MainTexturePlace) is var place ? new(place.Z, place.W) : default;
        set => SetVector(ShaderProperty.MainTexturePlace, new(MainTextureScale, value.X, value.Y));
    }

    /// <summary>The values that were set on this material, without the shader's defaults.</summary>
    public ShaderValues Values => _values;

    /// <summary>The material's keywords that the shader knows, as bits.</summary>
    public int Switches => _switches ??= _shader.SwitchesOf(_keywords);

    public void EnableKeyword(string keyword)
    {
        if (_keywords.Add(keyword)) _switches = null;
    }

    public void DisableKeyword(string keyword)
    {
        if (_keywords.Remove(keyword)) _switches = null;
    }

    public bool IsKeywordEnabled(string keyword) => _keywords.Contains(keyword);

    /// <summary>Whether the material's shader has this property.</summary>
    public bool HasProperty(ShaderProperty property) => _shader.Defaults.Has(property);

    public void SetFloat(ShaderProperty property, float value) => _values.SetFloat(property, value);
    public void SetInt(ShaderProperty property, int value) => _values.SetInt(property, value);
    public void SetVector(ShaderProperty property, Vector4 value) => _values.SetVector(property, value);
    public void SetColor(ShaderProperty property, Color value) => _values.SetColor(property, value);
    public void SetTexture(ShaderProperty property, Texture? value) => _values.SetTexture(property, value);

    public float GetFloat(ShaderProperty property) => Sheet(property).GetFloat(property);
    public int GetInt(ShaderProperty property) => Sheet(property).GetInt(property);
    public Vector4 GetVector(ShaderProperty property) => Sheet(property).GetVector(property);
    public Color GetColor(ShaderProperty property) => Sheet(property).GetColor(property);
    public Texture? GetTexture(ShaderProperty property) => Sheet(property).GetTexture(property);

    /// <summary>Copies properties, keywords and render queue, but not the shader.</summary>
    public void CopyFrom(Material other)
    {
        _values.Clear();
        _values.CopyFrom(other._values);
        _keywords.Clear();
        _keywords.UnionWith(other._keywords);
        RenderQueue = other._renderQueue;
        _switches = null;
    }

    private ShaderValues Sheet(ShaderProperty property) => _values.Has(property) ? _values : _shader.Defaults;
}
