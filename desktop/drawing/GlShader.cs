using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>The compiled programs of a shader: one for each pass and set of keywords in use.</summary>
internal sealed unsafe class GlShader(GlGraphics owner) : GlResource(owner)
{
    private readonly Dictionary<(int Pass, int Switches, bool Instanced), GlProgram?> _programs = [];

    public static GlShader Of(GlGraphics owner, Shader shader)
    {
        if (shader.OnDevice is GlShader known && known.IsOf(owner)) return known;
        var made = new GlShader(owner);
        shader.OnDevice = made;
        return made;
    }

    /// <summary>Returns the program; null if it does not compile. The error is logged once.</summary>
    /// <param name="switches">The keywords in use, as a bit mask.</param>
    public GlProgram? Program(Shader shader, int pass, int switches, bool instanced)
    {
        if (_programs.TryGetValue((pass, switches, instanced), out var known)) return known;
        GlProgram? made = null;
        try
        {
            var names = new List<string>();
            for (int i = 0; i < shader.Keywords.Count; i++)
                if ((switches >> i & 1) != 0) names.Add(shader.Keywords[i]);
            if (instanced) names.Add("INSTANCED");
            made = new GlProgram(shader, pass, names);
        }
        catch (FormatException fault)
        {
            Log.Error($"{fault.Message}; a stand-in is shown");
            shader.IsSupported = false;
        }
        return _programs[(pass, switches, instanced)] = made;
    }

    protected override void Free()
    {
        foreach (var program in _programs.Values)
            if (program != null) glDeleteProgram(program.Id);
    }
}
