using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Provides the parent object for the chat's windows.</summary>
public class ChatUIController : Component
{
    public static ChatUIController? Instance { get; private set; }

    public SceneObject chatUiRoot => UIManager.instance!.popLayer!.SceneObject;

    public static void ResetStatic() => Instance = null;

    private void OnCreated() => Instance = this;
}
