using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides another object when this one is activated, and shows it some seconds later.</summary>
public class DelayShowTargetSceneObject : Component
{
    public SceneObject? go;
    public float delayTime = 1;

    public void Show()
    {
        if (go != null) go.SetActive(true);
    }

    private void OnActivated()
    {
        if (go != null) go.SetActive(false);
        CallLater(nameof(Show), delayTime);
    }

    private void OnDeactivated() => CancelCalls();
    private void OnObjectDestroyed() => CancelCalls();
}
