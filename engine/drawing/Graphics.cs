using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Drawing without renderers: for this frame, or at once.</summary>
public static class Graphics
{
    private static readonly ShaderProperty _worldToClip = "_WorldToClip", _mainTexture = "_MainTex";

    /// <summary>The most instances that one call takes.</summary>
    public const int MaxInstances = 1023;

    /// <summary>Set by the program that opens a window; without one nothing is drawn.</summary>
    public static IGraphics Device { get; set; } = new RecordingGraphics();

    /// <summary>Where the calls below draw now: null is the window.</summary>
    public static RenderTexture? Target { get; private set; }

    /// <summary>
    /// Draws a mesh many times in this frame, with arrays in the block for what differs from one to the next. The places
    /// are read when the camera draws: leave them until the frame is over.
    /// </summary>
    public static void DrawInstanced(Mesh mesh, int subMesh, Material material, Matrix4x4[] places, int count,
        MaterialPropertyBlock? block = null, int layer = 0, Camera? camera = null)
    {
        if (count > MaxInstances) throw new ArgumentException($"'{mesh.Name}': at most {MaxInstances} instances in one call, got {count}");
        if (count <= 0) return;
        Painter.Add(new DrawCall
        {
            Mesh = mesh,
            SubMesh = subMesh,
            Look = new DrawLook { Material = material, Block = block },
            ObjectToWorld = Matrix4x4.Identity,
            Instances = places.AsMemory(0, count)
        }, layer, camera);
    }

    /// <summary>What the calls below draw goes here.</summary>
    public static void SetTarget(RenderTexture? target)
    {
        Target = target;
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        SetTarget(target, new RectInt(0, 0, width, height));
    }

    public static void Clear(Color? color, bool depth = true) => Device.Clear(color, depth);

    /// <summary>Sets a view of the whole target in its pixels, from the lower left corner: for overlays.</summary>
    public static void ViewPixels()
    {
        var (width, height) = Target == null ? (Screen.Width, Screen.Height) : (Target.Width, Target.Height);
        Shader.Globals.SetMatrix(_worldToClip, new Matrix4x4(2f / width, 0, 0, 0, 0, 2f / height, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1));
    }

    /// <summary>Draws a texture over the whole of another, or of the window, through a pass of a material (-1: through all).</summary>
    public static void Copy(Texture source, RenderTexture? destination, Material? material = null, int pass = 0)
    {
        var before = Target;
        SetTarget(destination);
        Cover(source, material == null ? DefaultMaterials.Copy : material, pass);
        SetTarget(before);
    }

    /// <summary>Draws a texture over all of the present viewport.</summary>
    internal static void Cover(Texture source, Material material, int pass)
    {
        var view = Shader.Globals.GetMatrix(_worldToClip);
        Shader.Globals.SetMatrix(_worldToClip, Matrix4x4.Identity);
        for (int i = pass < 0 ? 0 : pass; i < (pass < 0 ? material.PassCount : pass + 1); i++)
            Device.Draw(new DrawCall
            {
                Mesh = FullScreen.Quad,
                Pass = i,
                Look = new DrawLook { Material = material, Texture = source },
                ObjectToWorld = Matrix4x4.Identity
            });
        Shader.Globals.SetMatrix(_worldToClip, view);
    }

    /// <summary>The pixels of a render texture, or of the window, as a texture of its own.</summary>
    public static Texture2D Read(RenderTexture? source)
    {
        var (width, height) = source == null ? (Screen.Width, Screen.Height) : (source.Width, source.Height);
        var texture = new Texture2D(width, height);
        Device.Read(source, new RectInt(0, 0, width, height), texture.Pixels);
        return texture;
    }

    internal static void SetTarget(RenderTexture? target, RectInt viewport)
    {
        Target = target;
        Device.SetTarget(target, viewport);
        Shader.Globals.SetVector("_ScreenSize",
            new Vector4(viewport.Width, viewport.Height, 1f / Math.Max(1, viewport.Width), 1f / Math.Max(1, viewport.Height)));
    }
}
