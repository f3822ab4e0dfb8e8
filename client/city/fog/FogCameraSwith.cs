using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>While it is enabled, the camera on the same object draws the texture of the fog instead of the map camera.</summary>
public class FogCameraSwith : Component
{
    private Camera? c;
    private bool isfirst = true;

    private void OnCreated()
    {
        c = GetComponent<Camera>();
        if (c != null && FogRenderToRTT.Instance != null) FogRenderToRTT.Instance.BufferCamera = c;
    }

    private void OnFrame()
    {
        if (!isfirst || FogRenderToRTT.Instance == null) return;
        isfirst = false;
        FogRenderToRTT.Instance.BufferCamera = c;
    }

    private void OnDeactivated()
    {
        // When the component is enabled again, its camera must be set again.
        isfirst = true;
        if (FogRenderToRTT.Instance != null) FogRenderToRTT.Instance.BufferCamera = MainCameraManager.Instance?.LogicMainCamera;
    }
}
