/*
 * Copies the local position of UIManager's main camera to its own object in each late frame, after
 * looking the camera up once.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps its object at the map camera's local position.</summary>
public class AutoSyncMainCameraPosition : Component
{
    private Transform? _mainCameraTransform;
    private Transform _transform = null!;
    private bool _inited;

    private void OnFirstFrame()
    {
        if (_inited) return;
        var camera = UIManager.instance == null ? null : UIManager.instance.mainCamera;
        _mainCameraTransform = camera == null ? null : camera.Transform;
        _transform = Transform;
        _inited = true;
    }

    private void OnLateFrame()
    {
        // Ensures that the lookup has happened even if this method runs first; later calls return
        // at once.
        OnFirstFrame();
        if (_mainCameraTransform != null) _transform.LocalPosition = _mainCameraTransform.LocalPosition;
    }
}
