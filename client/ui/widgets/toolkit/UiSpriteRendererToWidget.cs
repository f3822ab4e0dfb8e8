using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws sprites of the world among widgets.</summary>
public class UiSpriteRendererToWidget : RendererToWidget
{
    /// <summary>Called with the render queue that the sprites were given.</summary>
    [NotAuthored] public Action<int>? onRenderQueueChange;

    protected override void OnPlaced(int renderQueue) => onRenderQueueChange?.Invoke(renderQueue);

    protected override IReadOnlyList<Renderer> FindRenderers() => GetComponentsInChildren<SpriteRenderer>(includeInactive: true);
}
