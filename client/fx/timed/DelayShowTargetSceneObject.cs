using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows another object some time after this one.</summary>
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
