using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Narrows the main camera's picture to a centered 16:9 band.</summary>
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
