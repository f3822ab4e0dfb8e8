using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// Draws the canvas elements on and below its object, later ones over earlier ones. The canvas lies in the world or covers its
/// camera's whole picture.
/// </summary>
public sealed class Canvas : Renderer
{
    // A canvas is never culled, since its elements may lie anywhere.
    private const float Reach = 1e6f;

    /// <summary>The camera that touches are tested through; null is the main camera.</summary>
    [Authored] public Camera? WorldCamera { get; set; }

    [Authored] public bool FitsScreen { get; set; }
    /// <summary>The height, in units, of a canvas that fits the screen, and its distance from the camera.</summary>
    [Authored] public float ScreenHeight { get; set; } = 1920;
    [Authored] public float PlaneDistance { get; set; } = 10;

    public RectTransform Rectangle => (RectTransform)Transform;
    public override Bounds Bounds => new(Transform.Position, new Vector3(Reach));

    internal Camera? SeenBy => WorldCamera != null ? WorldCamera : Camera.Main;

    /// <summary>Lists the elements in the order in which they are drawn.</summary>
    internal void Collect(List<CanvasGraphic> graphics) => Collect(Transform, graphics);

    internal override void Draw(DrawList list) => Draw(Transform, list, MaskInteraction.None);

    private protected override void OnCreating()
    {
        RectTransform.Ensure(SceneObject);
        Fit();
    }

    private void OnLateFrame() => Fit();

    private void Fit()
    {
        if (!FitsScreen || SeenBy is not { } camera) return;
        var corners = camera.CornersAt(PlaneDistance);
        float unit = Vector3.Distance(corners[0], corners[1]) / ScreenHeight, above = Transform.Parent == null ? 1 : Transform.Parent.LossyScale.Y;
        var size = new Vector2(Vector3.Distance(corners[0], corners[3]) / unit, ScreenHeight);
        var middle = (corners[0] + corners[2]) / 2;
        var scale = new Vector3(unit / above);
        if (Rectangle.Rect.Size == size && Transform.Position == middle && Transform.LocalScale == scale) return;
        Transform.SetPositionAndRotation(middle, camera.Transform.Rotation);
        Transform.LocalScale = scale;
        Rectangle.SetSize(size);
    }

    private void Draw(Transform at, DrawList list, MaskInteraction mask)
    {
        var graphic = GraphicOn(at);
        var cut = at.SceneObject.GetComponent<CanvasMask>() is { IsRunning: true } found && graphic is not null ? found : null;
        if (cut is not { ShowsGraphic: false }) graphic?.Draw(list, mask);
        if (cut is not null)
        {
            graphic!.Draw(list, MaskInteraction.None, CanvasMask.Opening);
            mask = MaskInteraction.VisibleInside;
        }
        foreach (var child in at.Children)
            if (IsOwn(child)) Draw(child, list, mask);
        if (cut is not null) graphic!.Draw(list, MaskInteraction.None, CanvasMask.Closing);
    }

    private static void Collect(Transform at, List<CanvasGraphic> graphics)
    {
        if (GraphicOn(at) is { } graphic) graphics.Add(graphic);
        foreach (var child in at.Children)
            if (IsOwn(child)) Collect(child, graphics);
    }

    private static CanvasGraphic? GraphicOn(Transform at) => at.SceneObject.GetComponent<CanvasGraphic>() is { IsRunning: true } graphic ? graphic : null;

    /// <summary>A canvas below this one draws its own elements.</summary>
    private static bool IsOwn(Transform child) => child.SceneObject.ActiveInHierarchy && child.SceneObject.GetComponent<Canvas>() is not { IsRunning: true };
}
