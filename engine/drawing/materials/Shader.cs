using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>How surfaces are drawn: programs for the graphics card, the properties they read, and how pixels are written.</summary>
public sealed class Shader : EngineObject
{
    private static readonly Dictionary<string, Shader> _known = new(StringComparer.OrdinalIgnoreCase);

    static Shader() => BuiltInShaders.LoadAll();

    internal Shader(string name, string source, IReadOnlyList<ShaderPass> passes, ShaderValues defaults, IReadOnlyList<string> keywords)
    {
        (Name, Source, Passes, Defaults, Keywords) = (name, source, passes, defaults, keywords);
    }

    /// <summary>Values that all shaders read where neither material nor property block has one.</summary>
    public static ShaderValues Globals { get; } = new();

    /// <summary>Shaders above this level of detail are not used; the game's own code asks for it, too.</summary>
    public static int MaximumLod { get; set; } = int.MaxValue;

    /// <summary>Asked for shaders that nobody loaded yet: whoever has the game's files answers.</summary>
    public static Func<string, Shader?>? Finder { get; set; } = static name => BuiltInAssets.Load<Shader>("Shaders/" + name);

    /// <summary>The program text of all passes, and what stands before it: the names that all shaders share.</summary>
    public string Source { get; }
    public string Preamble => BuiltInShaders.Common + (Source.Contains("#ifdef VERTEX") ? "" : BuiltInShaders.Vertex);
    public IReadOnlyList<ShaderPass> Passes { get; }
    /// <summary>The properties it offers, with what they are when nobody sets them.</summary>
    public ShaderValues Defaults { get; }
    /// <summary>Switches it knows; others make no difference to it.</summary>
    public IReadOnlyList<string> Keywords { get; }

    /// <summary>Where its materials stand in the drawing order unless they say otherwise: 1000 ground, 2000 solid, 3000 see-through.</summary>
    public int RenderQueue { get; internal init; } = 3000;
    public int Lod { get; internal init; }

    /// <summary>False when the device could not make it: a stand-in is drawn.</summary>
    public bool IsSupported { get; set; } = true;

    /// <summary>What the device keeps for it; given back when the shader is destroyed.</summary>
    public IDisposable? OnDevice { get; set; }

    /// <summary>Loud stripes, in place of a shader that is missing or broken.</summary>
    public static Shader StandIn => Find("Engine/StandIn")!;

    /// <summary>Keywords as bits, in the order of <see cref="Keywords"/>.</summary>
    public int SwitchesOf(IEnumerable<string> keywords)
    {
        int switches = 0;
        foreach (var keyword in keywords)
            for (int i = 0; i < Keywords.Count; i++)
                if (Keywords[i] == keyword) switches |= 1 << i;
        return switches;
    }

    /// <summary>Numbers for property names, for code that uses them often.</summary>
    public static int PropertyId(string name) => ((ShaderProperty)name).Id;

    /// <summary>Reads a shader's text and makes it known by its name. A broken one gives one line in the log and null.</summary>
    /// <param name="place">The file, for messages.</param>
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

    /// <summary>Reads a shader's text only to throw a <see cref="FormatException"/> at its first fault.</summary>
    public static void Check(string text, string place) => new ShaderReader(place).Read(text);

    /// <summary>By name, whether built in or the game's own; null when there is none.</summary>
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
