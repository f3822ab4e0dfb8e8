namespace Cinderhold;

/// <summary>Draws many objects at once; with instancing, where the graphics card supports it.</summary>
public interface IBatchRenderContext
{
    bool active { get; }
    bool supportGPUInstance { get; }
    void OnGPUInstanceRender();
    void OnNormalRender();
}
