using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Reads a shader file: GLSL with lines for the engine between. Those before the first pass hold for all passes.
/// <code>
/// #pragma shader Engine/Sprite
/// #pragma queue 3000                    (background 1000, solid 2000, see-through 3000)
/// #pragma lod 200
/// #pragma property _Color 1 1 1 1       (one to four numbers, or: texture white, black or clear)
/// #pragma keywords GREY SCAN_EFFECT     (each can be asked for with #ifdef)
/// #pragma blend alpha                   (a BlendMode)
/// #pragma cull off                      (a CullMode)
/// #pragma depth LessOrEqual write       (a DepthTest; "write" to leave a mark)
/// #pragma colors off
/// #pragma pass Blur                     (PASS is 0 in the first one, 1 in the next)
/// </code>
/// </summary>
internal sealed class ShaderReader(string place)
{
    private sealed class State
    {
        public string Name = "";
        public BlendMode Blend = BlendMode.Alpha;
        public CullMode Cull = CullMode.Off;
        public DepthTest Depth = DepthTest.Always;
        public bool WritesDepth, WritesColor = true;

        public State Copy(string name)
        {
            var copy = (State)MemberwiseClone();
            copy.Name = name;
            return copy;
        }

        public ShaderPass ToPass() => new()
        {
            Name = Name,
            Blend = Blend,
            Cull = Cull,
            DepthTest = Depth,
            WritesDepth = WritesDepth,
            WritesColor = WritesColor,
        };
    }

    private readonly State _shared = new();
    private readonly List<State> _passes = [];
    private readonly ShaderValues _defaults = new();
    private readonly List<string> _keywords = [];
    private string _name = "";
    private int _queue = 3000, _lod, _line;

    public Shader Read(string text)
    {
        // The scale and offset of the texture coordinates, which apply even without a main texture.
        _defaults.SetVector(ShaderProperty.MainTexturePlace, new Vector4(1, 1, 0, 0));
        foreach (var line in text.Split('\n'))
        {
            _line++;
            var words = line.Split("//")[0].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words is ["#pragma", _, ..]) Take(words[1], words[2..]);
        }
        if (_name == "") throw Fault("a line '#pragma shader NAME'", "none");
        if (_passes.Count == 0) _passes.Add(_shared);
        return new Shader(_name, text, [.. _passes.Select(p => p.ToPass())], _defaults, _keywords) { RenderQueue = _queue, Lod = _lod };
    }

    private void Take(string what, string[] values)
    {
        var state = _passes.Count > 0 ? _passes[^1] : _shared;
        switch (what)
        {
            case "shader": _name = string.Join(' ', values); break;
            case "queue": _queue = (int)Number(values, 0); break;
            case "lod": _lod = (int)Number(values, 0); break;
            case "keywords": _keywords.AddRange(values); break;
            case "pass": _passes.Add(_shared.Copy(values.FirstOrDefault(""))); break;
            case "blend": state.Blend = Choice<BlendMode>(values); break;
            case "cull": state.Cull = Choice<CullMode>(values); break;
            case "colors": state.WritesColor = values is not ["off"]; break;
            case "depth":
                state.Depth = Choice<DepthTest>(values);
                state.WritesDepth = values.Contains("write");
                break;
            case "property" when values is [var name, "texture", ..]:
                _defaults.SetTexture(name, values.ElementAtOrDefault(2) switch
                {
                    "black" => Texture2D.Black,
                    "clear" => Texture2D.Clear,
                    _ => Texture2D.White,
                });
                _defaults.SetVector(name + "_ST", new Vector4(1, 1, 0, 0));
                break;
            case "property" when values.Length >= 2:
                _defaults.SetVector(values[0], new Vector4(Number(values, 1), Number(values, 2), Number(values, 3), Number(values, 4)));
                break;
            case "property": throw Fault("a name and its value", string.Join(' ', values));
        }
    }

    private float Number(string[] values, int at) =>
        at >= values.Length ? 0
        : float.TryParse(values[at], NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number
        : throw Fault("a number", values[at]);

    private T Choice<T>(string[] values) where T : struct, Enum =>
        values.Length > 0 && Enum.TryParse(values[0], ignoreCase: true, out T choice)
            ? choice
            : throw Fault($"one of {string.Join(", ", Enum.GetNames<T>())}", values.FirstOrDefault("nothing"));

    private FormatException Fault(string expected, string got) => new($"{place}:{_line}: expected {expected}, got {got}");
}
