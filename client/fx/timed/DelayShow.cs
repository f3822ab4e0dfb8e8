using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows its object some time after it came.</summary>
public class DelayShow : Component
{
    public float delayTime = 1;

    public void Show() => SceneObject.SetActive(true);

    private void OnFirstFrame()
    {
        SceneObject.SetActive(false);
        CallLater(nameof(Show), delayTime);
    }

    private void OnObjectDestroyed() => CancelCalls();
}
