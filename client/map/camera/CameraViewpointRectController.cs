using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Limits the image of the main camera to a centered area with the ratio 16 : 9.</summary>
public class CameraViewpointRectController : Component
{
    private const float HeightByWidth = 0.5625f;

    private void OnCreated()
    {
        Fit();
        Screen.Resized += Fit;
    }

    private void OnObjectDestroyed() => Screen.Resized -= Fit;

    private void Fit()
    {
        float height = Screen.Width * HeightByWidth;
        if (Camera.Main is { } camera) camera.PixelRect = new Rect(0, (Screen.Height - height) / 2, Screen.Width, height);
    }
}
