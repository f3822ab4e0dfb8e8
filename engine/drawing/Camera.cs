using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>What a camera clears in its part of the target before it draws.</summary>
public enum CameraClear
{
    SolidColor,
    /// <summary>Keeps the picture of the previous cameras and draws over it.</summary>
    DepthOnly,
    Nothing,
}

/// <summary>The moment at which a camera runs a command buffer.</summary>
public enum CameraEvent
{
    /// <summary>Before anything else is drawn.</summary>
    BeforeOpaque,
    /// <summary>Between the opaque and the transparent surfaces.</summary>
    AfterOpaque,
    AfterEverything,
}

[Flags]
public enum DepthTextures { None = 0, Depth = 1, DepthNormals = 2 }

/// <summary>
/// Draws the renderers in front of it. Screen points are in pixels from the lower left corner, with the distance from the camera as
/// z; viewport points run from 0 to 1.
/// </summary>
public sealed class Camera : Component
{
    private static readonly List<Camera> _all = [];
    private readonly List<(CameraEvent When, CommandBuffer Buffer)> _buffers = [];
    private static Camera? _restingMain;
    private float _aspect;
    private int _drawnInFrame;

    /// <summary>The running cameras, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => _all;

    /// <summary>
    /// The camera that draws the world: the one that is marked as such, even while it is disabled, or else the first that draws
    /// into the window.
    /// </summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in _all)
                if (camera.IsMain) return camera;
            if (_restingMain != null && _restingMain.IsMain) return _restingMain;
            return _all.Find(static camera => camera.TargetTexture == null);
        }
    }

    /// <summary>The camera that is drawing at this moment.</summary>
    public static Camera? Current { get; internal set; }

    [Authored] public bool IsMain { get; set; }

    /// <summary>Cameras with a lower depth draw first.</summary>
    [Authored] public float Depth { get; set { field = value; Sort(); } }

    /// <summary>The part of the target that the camera draws into, as shares of its size.</summary>
    [Authored] public Rect ViewportRect { get; set; } = new(0, 0, 1, 1);

    [Authored] public CameraClear Clear { get; set; }
    [Authored] public Color BackgroundColor { get; set; } = Color.Black;

    [Authored] public bool Orthographic { get; set; }
    /// <summary>Half the height of the visible area of an orthographic camera, in units.</summary>
    [Authored] public float OrthographicSize { get; set; } = 5;
    /// <summary>The vertical angle of view, in degrees.</summary>
    [Authored] public float FieldOfView { get; set; } = 60;
    [Authored] public float NearClip { get; set; } = 0.3f;
    [Authored] public float FarClip { get; set; } = 1000;

    /// <summary>The layers that the camera draws, one bit for each (see <see cref="Layers.Mask"/>).</summary>
    [Authored] public int CullingMask { get; set; } = -1;

    /// <summary>Stored only. The painter always culls by the view alone.</summary>
    [Authored] public bool OcclusionCulling { get; set; }

    /// <summary>The texture that the camera draws into instead of the window.</summary>
    [Authored] public RenderTexture? TargetTexture { get; set; }

    /// <summary>
    /// Requests a texture with the normals (r, g) and the distance (b and a) of all surfaces, which image effects read as
    /// "_CameraDepthNormals".
    /// </summary>
    [Authored] public DepthTextures DepthTextures { get; set; }
    internal RenderTexture? DepthNormals { get; set; }

    /// <summary>
    /// The ratio of width to height. It follows the camera's part of the target until it is set; 0 lets it follow again.
    /// </summary>
    public float Aspect
    {
        get => _aspect > 0 ? _aspect : PixelRect is { Height: > 0 } rect ? rect.Width / rect.Height : 1;
        set => _aspect = value;
    }

    /// <summary>The camera's part of the target, in pixels.</summary>
    public Rect PixelRect
    {
        get => new(ViewportRect.X * TargetSize.X, ViewportRect.Y * TargetSize.Y, ViewportRect.Width * TargetSize.X, ViewportRect.Height * TargetSize.Y);
        set
        {
            var size = Vector2.Max(TargetSize, Vector2.One);
            ViewportRect = new(value.X / size.X, value.Y / size.Y, value.Width / size.X, value.Height / size.Y);
        }
    }

    private Vector2 TargetSize => TargetTexture == null ? new(Screen.Width, Screen.Height) : new(TargetTexture.Width, TargetTexture.Height);

    public int PixelWidth => (int)MathF.Round(PixelRect.Width);

    /// <summary>
    /// The matrix from the world to the camera's space, with x to the right, y up and z forward. The scale of the camera's parents
    /// is ignored.
    /// </summary>
    public Matrix4x4 WorldToCamera
    {
        get
        {
            var back = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Quaternion.Normalize(Transform.Rotation)));
            return Matrix4x4.CreateTranslation(-Transform.Position) * back;
        }
    }

    /// <summary>The matrix from the camera's space to clip space, whose visible part runs from -1 to 1.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            float near = NearClip, far = MathF.Max(FarClip, NearClip + 1e-3f), range = far - near;
            if (Orthographic)
            {
                float size = MathF.Max(OrthographicSize, 1e-6f);
                return new(1 / (size * Aspect), 0, 0, 0, 0, 1 / size, 0, 0, 0, 0, 2 / range, 0, 0, 0, -(far + near) / range, 1);
            }
            near = MathF.Max(near, 1e-4f);
            range = far - near;
            float scale = 1 / MathF.Tan(Math.Clamp(FieldOfView, 0.01f, 179f) * MathF.PI / 360);
            return new(scale / Aspect, 0, 0, 0, 0, scale, 0, 0, 0, 0, (far + near) / range, 1, 0, 0, -2 * far * near / range, 0);
        }
    }

    public Vector3 WorldToViewport(Vector3 world)
    {
        Vector3 seen = Vector3.Transform(world, WorldToCamera);
        Vector2 half = HalfSizeAt(seen.Z);
        return new(0.5f + seen.X / (2 * half.X), 0.5f + seen.Y / (2 * half.Y), seen.Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        Vector2 half = HalfSizeAt(viewport.Z);
        var seen = new Vector3((viewport.X * 2 - 1) * half.X, (viewport.Y * 2 - 1) * half.Y, viewport.Z);
        return Transform.Position + Transform.TransformDirection(seen);
    }

    public Vector3 ViewportToScreen(Vector3 viewport)
    {
        var rect = PixelRect;
        return new(rect.X + viewport.X * rect.Width, rect.Y + viewport.Y * rect.Height, viewport.Z);
    }

    public Vector3 ScreenToViewport(Vector3 screen)
    {
        var rect = PixelRect;
        return new((screen.X - rect.X) / MathF.Max(rect.Width, 1e-6f), (screen.Y - rect.Y) / MathF.Max(rect.Height, 1e-6f), screen.Z);
    }

    public Vector3 WorldToScreen(Vector3 world) => ViewportToScreen(WorldToViewport(world));
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(ScreenToViewport(screen));

    /// <summary>The ray through a point of the screen. It starts at the near clipping plane.</summary>
    public Ray ScreenRay(Vector2 screen) => ViewportRay(ScreenToViewport(new Vector3(screen, 0)).XY());

    public Ray ViewportRay(Vector2 viewport)
    {
        Vector3 near = ViewportToWorld(new Vector3(viewport, NearClip));
        return new(near, Orthographic ? Transform.Forward : near - Transform.Position);
    }

    /// <summary>The corners of the visible rectangle at a distance: lower left, upper left, upper right, lower right.</summary>
    public Vector3[] CornersAt(float distance) =>
    [
        ViewportToWorld(new(0, 0, distance)), ViewportToWorld(new(0, 1, distance)),
        ViewportToWorld(new(1, 1, distance)), ViewportToWorld(new(1, 0, distance)),
    ];

    /// <summary>The size in pixels of one unit at a distance.</summary>
    public float PixelsPerUnitAt(float distance) => PixelRect.Height / (2 * HalfSizeAt(distance).Y);

    /// <summary>Draws at once, even when the camera is disabled, into the given texture or else into the camera's target.</summary>
    public void Draw(RenderTexture? into = null)
    {
        var own = TargetTexture;
        if (into != null) TargetTexture = into;
        try
        {
            Painter.Draw(this);
        }
        finally
        {
            TargetTexture = own;
        }
    }

    /// <summary>Runs a command buffer in every picture that the camera draws from now on.</summary>
    public void AddCommandBuffer(CameraEvent when, CommandBuffer buffer) => _buffers.Add((when, buffer));
    public void RemoveCommandBuffer(CameraEvent when, CommandBuffer buffer) => _buffers.Remove((when, buffer));

    public IEnumerable<CommandBuffer> GetCommandBuffers(CameraEvent when)
    {
        foreach (var (at, buffer) in _buffers)
            if (at == when) yield return buffer;
    }

    /// <summary>Finds the first running camera that has not drawn in this frame.</summary>
    internal static Camera? TakeNext(int frame)
    {
        foreach (var camera in _all)
        {
            if (camera._drawnInFrame == frame) continue;
            camera._drawnInFrame = frame;
            return camera;
        }
        return null;
    }

    /// <summary>The draw list of the last picture; null while the camera draws.</summary>
    internal DrawList? List { get; set; }

    /// <summary>Runs the command buffers of this moment. False when there are none.</summary>
    internal bool RunBuffers(CameraEvent when)
    {
        bool any = false;
        for (int i = 0; i < _buffers.Count; i++)
        {
            if (_buffers[i].When != when) continue;
            any = true;
            Guarded.Call(static buffer => buffer.Run(), _buffers[i].Buffer, about: this);
        }
        return any;
    }

    /// <summary>Copies all settings of another camera, including its position.</summary>
    public void CopyFrom(Camera other)
    {
        Depth = other.Depth;
        ViewportRect = other.ViewportRect;
        Clear = other.Clear;
        BackgroundColor = other.BackgroundColor;
        Orthographic = other.Orthographic;
        OrthographicSize = other.OrthographicSize;
        FieldOfView = other.FieldOfView;
        NearClip = other.NearClip;
        FarClip = other.FarClip;
        CullingMask = other.CullingMask;
        TargetTexture = other.TargetTexture;
        _aspect = other._aspect;
        Transform.SetPositionAndRotation(other.Transform.Position, other.Transform.Rotation);
    }

    private protected override void OnActivating()
    {
        _all.Add(this);
        Sort();
    }

    private protected override void OnDeactivating()
    {
        _all.Remove(this);
        if (IsMain) _restingMain = IsDoomed ? null : this;
    }

    private Vector2 HalfSizeAt(float distance)
    {
        float height = Orthographic ? OrthographicSize : MathF.Abs(distance) * MathF.Tan(Math.Clamp(FieldOfView, 0.01f, 179f) * MathF.PI / 360);
        height = MathF.Max(height, 1e-6f);
        return new(height * Aspect, height);
    }

    // Cameras of equal depth draw in the order in which they were created.
    private static void Sort() => _all.Sort(static (a, b) => a.Depth != b.Depth ? a.Depth.CompareTo(b.Depth) : a.Id.CompareTo(b.Id));
}
