using System;

namespace Cinderhold.Engine;

/// <summary>Makes the stand-in of a template seen wherever it was hung: among widgets a unit is one pixel, on a layer of their own.</summary>
internal sealed class StandInFitter : Component
{
    /// <summary>In units of the world: an eighth of the interface's height.</summary>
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
