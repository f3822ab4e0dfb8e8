using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The root, the camera and the layers of the interface, and the camera of the world, for code that must not depend on the UI
/// manager.
/// </summary>
public static class UIContainer
{
    public static Panel? effectLayer;
    public static Panel? guideLayer;
    public static Panel? popLayer;
    public static Panel? uiLayer;
    public static Panel? sceneLayer;
    public static WidgetRoot? uiRoot;
    public static Camera? uiCamera;
    private static Camera? _mainCamera;

    public static Camera? mainCamera
    {
        get
        {
            if (_mainCamera == null) _mainCamera = SceneObject.Find("CameraContainer/LogicMainCamera")?.GetComponent<Camera>();
            return _mainCamera;
        }
    }

    public static void Initialize(WidgetRoot? root, Panel? effect, Panel? guide, Panel? pop, Panel? flatui, Panel? scene, Camera? uiCam)
    {
        uiRoot = root;
        effectLayer = effect;
        guideLayer = guide;
        popLayer = pop;
        uiLayer = flatui;
        sceneLayer = scene;
        uiCamera = uiCam;
    }

    public static void ResetStatic()
    {
        Initialize(null, null, null, null, null, null, null);
        _mainCamera = null;
    }
}
