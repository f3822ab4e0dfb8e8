using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

/// <summary>A piece of scenery whose detail depends on the camera. Its owner notifies it of camera movements.</summary>
public class MapWorldEntityComponent : Component
{
    /// <summary>The range of camera levels at which the scenery is shown. <see cref="MapWorld3DComponent"/> uses it differently.</summary>
    public byte minLod, maxLod;

    public virtual void OnReinitialize() { }

    /// <param name="scale">The position of the camera between this level and the next one, from 0 to 1.</param>
    public virtual void OnUpdateCameraDistance(float distance, int level, float scale) { }

    public void OnRecycle() { }
}
