using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>Draws without renderers, either in this frame or at once.</summary>
public static class Graphics
{
    private static readonly ShaderProperty _worldToClip = "_WorldToClip", _mainTexture = "_MainTex";

    /// <summary>The greatest number of instances in one call.</summary>
    public const int MaxInstances = 1023;

    /// <summary>The graphics device. The program that opens a window sets it; without one, nothing is drawn.</summary>
    public static IGraphics Device { get; set; } = new RecordingGraphics();

    /// <summary>The target of the methods below; null is the window.</summary>
    public static RenderTexture? Target { get; private set; }

    /// <summary>
    /// Draws many instances of a mesh in this frame. Arrays in the property block give each instance its own values. The matrices
    /// are read when the camera draws, so they must not change before the end of the frame.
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

    /// <summary>Sets the target of the methods below.</summary>
    public static void SetTarget(RenderTexture? target)
    {
        Target = target;
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        SetTarget(target, new RectInt(0, 0, width, height));
    }

    public static void Clear(Color? color, bool depth = true) => Device.Clear(color, depth);

    /// <summary>Sets a view in pixels of the target, from the lower left corner. Used for overlays.</summary>
    public static void ViewPixels()
    {
        var (width, height) = Target == null ? (Screen.Width, Screen.Height) : (Target.Width, Target.Height);
        Shader.Globals.SetMatrix(_worldToClip, new Matrix4x4(2f / width, 0, 0, 0, 0, 2f / height, 0, 0, 0, 0, 1, 0, -1, -1, 0, 1));
    }

    /// <summary>
    /// Draws a texture over the whole of another one, or over the window, with one pass of a material; -1 runs all passes.
    /// </summary>
    public static void Copy(Texture source, RenderTexture? destination, Material? material = null, int pass = 0)
    {
        var before = Target;
        SetTarget(destination);
        Cover(source, material == null ? DefaultMaterials.Copy : material, pass);
        SetTarget(before);
    }

    /// <summary>Draws a texture over the whole current viewport.</summary>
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

    /// <summary>Copies the pixels of a render texture, or of the window, into a new texture.</summary>
    public static Texture2D Read(RenderTexture? source)
    {
        var (width, height) = source == null ? (Screen.Width, Screen.Height) : (source.Width, source.Height);
        var texture = new Texture2D(width, height);
        Device.Read(source, new RectInt(0, 0, width, height), texture.Pixels);
        return texture;
    }

    /// <summary>
    /// Copies the pixels of the window into a texture, which takes the window's size. They are complete at the end of a frame.
    /// </summary>
    public static void ReadWindow(Texture2D into)
    {
        if (into.Width != Screen.Width || into.Height != Screen.Height) into.Resize(Screen.Width, Screen.Height);
        Device.Read(null, new RectInt(0, 0, into.Width, into.Height), into.Pixels);
        // The alpha that the last picture has left in the window means nothing.
        foreach (ref uint pixel in MemoryMarshal.Cast<byte, uint>(into.Pixels)) pixel |= 0xFF000000;
        into.Apply();
    }

    internal static void SetTarget(RenderTexture? target, RectInt viewport)
    {
        Target = target;
        Device.SetTarget(target, viewport);
        Shader.Globals.SetVector("_ScreenSize",
            new Vector4(viewport.Width, viewport.Height, 1f / Math.Max(1, viewport.Width), 1f / Math.Max(1, viewport.Height)));
    }
}
