using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shakes a camera, for example when an effect is shown.</summary>
public class ShakeEffect : Component
{
    public float time = 1, amountX = 1, amountY = 1, amountZ = 1, delay;
    public Camera? shakeCamera;
    public bool autoShake = true;

    public void Shake() => CameraUtil.ShakeScreen(shakeCamera, time, amountX, amountY, amountZ, delay);

    private void OnActivated()
    {
        if (autoShake) Shake();
    }
}
