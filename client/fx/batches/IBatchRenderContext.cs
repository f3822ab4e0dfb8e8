namespace Cinderhold;

/// <summary>Draws many things at once, where the graphics card can with one call for all of a kind.</summary>
public interface IBatchRenderContext
{
    bool active { get; }
    bool supportGPUInstance { get; }
    void OnGPUInstanceRender();
    void OnNormalRender();
}
