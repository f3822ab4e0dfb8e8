using System;

namespace Cinderhold.Engine;

/// <summary>
/// Gives the stand-in of a template a visible size: among widgets, where a unit is one pixel, it has to be larger, and on their
/// layer.
/// </summary>
internal sealed class StandInFitter : Component
{
    /// <summary>The least size in world units: an eighth of the interface's height.</summary>
    private const float LeastSize = 0.25f;

    private void OnFirstFrame()
    {
        if (Transform.Parent is not { } parent || GetComponent<SpriteRenderer>() is not { Sprite: { } sprite } renderer) return;
        if (SceneObject.Layer == Layers.DEFAULT) SceneObject.Layer = parent.SceneObject.Layer;
        renderer.SortingLayerName = "UI";
        float size = sprite.LocalRect.Height * MathF.Abs(parent.LossyScale.Y);
        if (size is > 0 and < LeastSize) renderer.Sprite = new Sprite(sprite.Texture, sprite.PixelsPerUnit * size / LeastSize);
    }
}
