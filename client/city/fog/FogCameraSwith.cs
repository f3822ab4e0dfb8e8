using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets the camera beside it draw the fog's texture in place of the map camera, while it is enabled.</summary>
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
        // Enabled again, the camera takes over again.
        isfirst = true;
        if (FogRenderToRTT.Instance != null) FogRenderToRTT.Instance.BufferCamera = MainCameraManager.Instance?.LogicMainCamera;
    }
}
