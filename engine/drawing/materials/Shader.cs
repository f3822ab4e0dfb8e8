using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A program for the graphics card, with its properties and blend settings.</summary>
public sealed class Shader : EngineObject
{
    private static readonly Dictionary<string, Shader> _known = new(StringComparer.OrdinalIgnoreCase);

    static Shader() => BuiltInShaders.LoadAll();

    internal Shader(string name, string source, IReadOnlyList<ShaderPass> passes, ShaderValues defaults, IReadOnlyList<string> keywords)
    {
        Name = name;
        Source = source;
        Passes = passes;
        Defaults = defaults;
        Keywords = keywords;
    }

    /// <summary>Property values for all shaders, used when neither the material nor the property block has one.</summary>
    public static ShaderValues Globals { get; } = new();

    /// <summary>Shaders above this level of detail are not used. Game code checks it as well.</summary>
    public static int MaximumLod { get; set; } = int.MaxValue;

    /// <summary>Finds shaders that are not loaded yet, in the files of the game.</summary>
    public static Func<string, Shader?>? Finder { get; set; } = static name => BuiltInAssets.Load<Shader>("Shaders/" + name);

    /// <summary>The source text of all passes, including the declarations that all shaders share.</summary>
    public string Source { get; }
    public string Preamble => BuiltInShaders.Common + (Source.Contains("#ifdef VERTEX") ? "" : BuiltInShaders.Vertex);
    public IReadOnlyList<ShaderPass> Passes { get; }
    /// <summary>The shader's properties with their default values.</summary>
    public ShaderValues Defaults { get; }
    /// <summary>The keywords that switch parts of the shader; others have no effect.</summary>
    public IReadOnlyList<string> Keywords { get; }

    /// <summary>
    /// The default position of its materials in the drawing order: 1000 for the ground, 2000 for opaque and 3000 for transparent
    /// surfaces.
    /// </summary>
    public int RenderQueue { get; internal init; } = 3000;
    public int Lod { get; internal init; }

    /// <summary>False when the device could not compile the shader. A stand-in is drawn instead.</summary>
    public bool IsSupported { get; set; } = true;

    /// <summary>The device's resources for this shader, released when the shader is destroyed.</summary>
    public IDisposable? OnDevice { get; set; }

    /// <summary>Draws stripes in place of a missing or broken shader, so that the fault is noticed.</summary>
    public static Shader StandIn => Find("Engine/StandIn")!;

    /// <summary>Converts keywords to bits, in the order of <see cref="Keywords"/>.</summary>
    public int SwitchesOf(IEnumerable<string> keywords)
    {
        int switches = 0;
        foreach (var keyword in keywords)
            for (int i = 0; i < Keywords.Count; i++)
                if (Keywords[i] == keyword) switches |= 1 << i;
        return switches;
    }

    /// <summary>The number of a property's name, for code that uses the property often.</summary>
    public static int PropertyId(string name) => ((ShaderProperty)name).Id;

    /// <summary>Reads a shader's source and registers the shader by its name. A fault is logged, and null is returned.</summary>
    /// <param name="place">The file's name, for error messages.</param>
    public static Shader? Load(string text, string place)
    {
        try
        {
            var shader = new ShaderReader(place).Read(text);
            _known[shader.Name] = shader;
            return shader;
        }
        catch (FormatException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }

    /// <summary>Reads a shader's source only to check it. Throws a <see cref="FormatException"/> at the first fault.</summary>
    public static void Check(string text, string place) => new ShaderReader(place).Read(text);

    /// <summary>Finds a built-in or loaded shader by name; null when there is none.</summary>
    public static Shader? Find(string name)
    {
        if (_known.TryGetValue(name, out var known)) return known;
        return Finder?.Invoke(name);
    }

    private protected override void OnDestroying()
    {
        if (ReferenceEquals(_known.GetValueOrDefault(Name), this)) _known.Remove(Name);
        OnDevice?.Dispose();
        OnDevice = null;
    }
}
