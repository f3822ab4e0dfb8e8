using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws sprite renderers between widgets.</summary>
public class UiSpriteRendererToWidget : RendererToWidget
{
    /// <summary>Called with the new render queue of the sprites.</summary>
    [NotAuthored] public Action<int>? onRenderQueueChange;

    protected override void OnPlaced(int renderQueue) => onRenderQueueChange?.Invoke(renderQueue);

    protected override IReadOnlyList<Renderer> FindRenderers() => GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
}
