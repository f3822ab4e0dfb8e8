using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides its object at the start and shows it some seconds later.</summary>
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
