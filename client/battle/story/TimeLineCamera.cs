using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Disables the camera of the map while a timeline with its own camera exists.</summary>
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
