/*
 * Counts from the last activation or call of Show, then deactivates the object and stops counting.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides its object some seconds of real time after it was shown.</summary>
public class AutoHide : Component
{
    private const double NotCounting = -1;

    public float delay = 1;
    private double _lastShowTime = NotCounting;

    public void Show()
    {
        SceneObject.SetActive(true);
        // Set here too, because an object that is already active isn't activated again; the call
        // thus restarts the delay.
        _lastShowTime = Time.SinceStartup;
    }

    private void OnActivated() => _lastShowTime = Time.SinceStartup;

    private void OnFrame()
    {
        if (_lastShowTime < 0 || Time.SinceStartup - _lastShowTime < delay) return;
        _lastShowTime = NotCounting;
        SceneObject.SetActive(false);
    }
}
