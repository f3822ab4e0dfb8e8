using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Provides the cameras of the world and of the screens.</summary>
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

    /// <summary>Sets the layer of an object and its direct children, but not of their children.</summary>
    public void GoLayerSwithTo_recursive(Transform? t, string layerTo)
    {
        if (t == null) return;
        int layer = Layers.Number(layerTo);
        t.SceneObject.Layer = layer;
        foreach (var child in t.Children) child.SceneObject.Layer = layer;
    }

    /// <summary>Does nothing, since shadows do not need a camera of their own.</summary>
    public void ActiveShadowCamera(bool isActive)
    {
    }

    /// <summary>Does nothing, since cameras are drawn by their depth and need not be registered.</summary>
    public void TryToAddCamera(Camera? camera, int index)
    {
    }

    protected void OnCreated() => _instance = this;
}
