using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides the map's camera for as long as a timeline with a camera of its own is there.</summary>
public class TimeLineCamera : Component
{
    public Camera? timeLineCamera;

    private SceneObject? logicCamera;

    private void OnFirstFrame()
    {
        logicCamera = SceneObject.Find("CameraContainer/LogicMainCamera");
        if (logicCamera != null) UITools.SetActiveVirtual(logicCamera, false);
        if (WidgetInput.EventCamera is { } camera && camera != null) camera.Enabled = true;
    }

    private void OnObjectDestroyed()
    {
        if (logicCamera != null) UITools.SetActiveVirtual(logicCamera, true);
    }
}
