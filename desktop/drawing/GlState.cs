using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.Desktop.Gl;

namespace Cinderhold.Desktop;

/// <summary>Sets blending, culling, depth and stencil tests, if they differ from those of the last call.</summary>
internal sealed unsafe class GlState
{
    private static readonly ShaderProperty _stencil = "_Stencil", _stencilTest = "_StencilComp", _stencilChange = "_StencilOp";

    // OpenGL's constants for the numbers that materials use for stencil tests and operations.
    private static readonly uint[] _tests = [GL_ALWAYS, GL_NEVER, GL_LESS, GL_EQUAL, GL_LEQUAL, GL_GREATER, GL_NOTEQUAL, GL_GEQUAL, GL_ALWAYS];
    private static readonly uint[] _changes = [GL_KEEP, GL_ZERO, GL_REPLACE, GL_INCR, GL_DECR, GL_INVERT, GL_INCR_WRAP, GL_DECR_WRAP];

    private readonly record struct Stencil(uint Test, int Reference, uint Change);

    private ShaderPass? _pass;
    private Stencil _stencilNow;
    private bool _mirrored;

    public void Apply(in DrawCall call, ShaderPass pass)
    {
        if (!ReferenceEquals(pass, _pass)) Apply(pass);
        var stencil = StencilOf(call);
        if (stencil != _stencilNow) Apply(stencil);
        // A mirrored mesh has the opposite winding order.
        bool mirrored = call.Mesh is not null && pass.Cull != CullMode.Off && call.ObjectToWorld.GetDeterminant() < 0;
        if (mirrored != _mirrored) glFrontFace((_mirrored = mirrored) ? GL_CCW : GL_CW);
    }

    /// <summary>Forgets the current state, because other code has changed it.</summary>
    public void Reset()
    {
        _pass = null;
        Apply(default(Stencil));
        _mirrored = false;
        glFrontFace(GL_CW);
    }

    private void Apply(ShaderPass pass)
    {
        _pass = pass;
        if (pass.Blend == BlendMode.None) glDisable(GL_BLEND);
        else
        {
            glEnable(GL_BLEND);
            // The alpha of the target increases where something is drawn, so that a render texture can be drawn over other images.
            var (source, destination) = pass.Blend switch
            {
                BlendMode.Alpha => (GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA),
                BlendMode.Premultiplied => (GL_ONE, GL_ONE_MINUS_SRC_ALPHA),
                BlendMode.Add => (GL_ONE, GL_ONE),
                BlendMode.SoftAdd => (GL_SRC_ALPHA, GL_ONE),
                BlendMode.Multiply => (GL_DST_COLOR, GL_ZERO),
                _ => (GL_ONE, GL_ONE_MINUS_SRC_COLOR),
            };
            bool covers = pass.Blend is BlendMode.Alpha or BlendMode.Premultiplied;
            glBlendFuncSeparate(source, destination, covers ? GL_ONE : GL_ZERO, covers ? GL_ONE_MINUS_SRC_ALPHA : GL_ONE);
        }

        if (pass.Cull == CullMode.Off) glDisable(GL_CULL_FACE);
        else
        {
            glEnable(GL_CULL_FACE);
            glCullFace(pass.Cull == CullMode.Front ? GL_FRONT : GL_BACK);
        }

        if (pass is { DepthTest: DepthTest.Always, WritesDepth: false }) glDisable(GL_DEPTH_TEST);
        else
        {
            glEnable(GL_DEPTH_TEST);
            glDepthFunc(pass.DepthTest switch
            {
                DepthTest.LessOrEqual => GL_LEQUAL,
                DepthTest.Less => GL_LESS,
                DepthTest.Equal => GL_EQUAL,
                DepthTest.Greater => GL_GREATER,
                DepthTest.Never => GL_NEVER,
                _ => GL_ALWAYS,
            });
        }
        glDepthMask(pass.WritesDepth);
        glColorMask(pass.WritesColor, pass.WritesColor, pass.WritesColor, pass.WritesColor);
    }

    private void Apply(Stencil stencil)
    {
        _stencilNow = stencil;
        if (stencil.Test == 0) glDisable(GL_STENCIL_TEST);
        else
        {
            glEnable(GL_STENCIL_TEST);
            glStencilFunc(stencil.Test, stencil.Reference, 0xFF);
            glStencilOp(GL_KEEP, GL_KEEP, stencil.Change);
        }
    }

    private static Stencil StencilOf(in DrawCall call)
    {
        if (call.Look.Mask != MaskInteraction.None) return new(call.Look.Mask == MaskInteraction.VisibleInside ? GL_EQUAL : GL_NOTEQUAL, 1, GL_KEEP);
        int test = Number(call, _stencilTest);
        return test <= 0 || test >= _tests.Length ? default : new(_tests[test], Number(call, _stencil), _changes[Number(call, _stencilChange) & 7]);
    }

    // Reads a property from the material or its shader. Global properties are ignored.
    private static int Number(in DrawCall call, ShaderProperty property) => (int)call.Look.Material.GetFloat(property);
}
