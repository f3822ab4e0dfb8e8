using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds the cameras of the world and of the screens.</summary>
public class MainCameraManager : Component
{
    private static MainCameraManager? _instance;

    public Camera? mainCamera, LogicMainCamera, uiCamera;

    public static MainCameraManager? Instance => _instance;

    public static void ResetStatic() => _instance = null;

    public void Startup()
    {
        mainCamera = LogicMainCamera = SceneObject.Find("LogicMainCamera")?.GetComponent<Camera>();
        uiCamera = SceneObject.Find("UICamera")?.GetComponent<Camera>();
    }

    public void SetMainCameraState(bool enabled)
    {
        if (mainCamera != null) mainCamera.Enabled = enabled;
    }

    /// <summary>Puts an object and its children on a layer, not what hangs below them.</summary>
    public void GoLayerSwithTo_recursive(Transform? t, string layerTo)
    {
        if (t == null) return;
        int layer = Layers.Number(layerTo);
        t.SceneObject.Layer = layer;
        foreach (var child in t.Children) child.SceneObject.Layer = layer;
    }

    /// <summary>Shadows need no camera of their own.</summary>
    public void ActiveShadowCamera(bool isActive)
    {
    }

    /// <summary>Cameras are drawn by their depth, so none has to be announced.</summary>
    public void TryToAddCamera(Camera? camera, int index)
    {
    }

    protected void OnCreated() => _instance = this;
}
