using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A piece of scenery whose detail follows the camera. Its owner tells it of the camera.</summary>
public class MapWorldEntityComponent : Component
{
    /// <summary>The camera levels at which it is shown.</summary>
    public byte minLod, maxLod;

    public virtual void OnReinitialize() { }

    /// <param name="scale">How far the camera is on its way from this level to the next, from 0 to 1.</param>
    public virtual void OnUpdateCameraDistance(float distance, int level, float scale) { }

    public void OnRecycle() { }
}
