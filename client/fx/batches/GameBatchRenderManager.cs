/*
 * Collects batches in a list that OnRender walks in posting order, skipping those inactive at that
 * moment; each newly made manager takes over the static instance.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Draws all posted batches at each call, until the list is cleared.</summary>
public class GameBatchRenderManager
{
    private readonly List<IBatchRenderContext> _renderBatches = [];

    public GameBatchRenderManager() => instance = this;

    public static GameBatchRenderManager? instance { get; set; }

    public static void ResetStatic() => instance = null;

    /// <summary>
    /// A context posted twice is drawn twice per call.
    /// </summary>
    public void PostRender(IBatchRenderContext context) => _renderBatches.Add(context);
    public void Clear() => _renderBatches.Clear();

    public void OnRender()
    {
        foreach (var context in _renderBatches)
        {
            if (!context.active) continue;
            // Instancing needs both the client's setting and the batch's own support.
            if (ClientConfig.supportGPUInstance && context.supportGPUInstance) context.OnGPUInstanceRender();
            else context.OnNormalRender();
        }
    }
}
