/*
 * Connects a singleton manager to two messages, from OnFirstFrame until OnObjectDestroyed. The
 * clear message calls ClearData, which each concrete manager implements, while the scene message
 * has no effect here. An override of either method must call the base, or the listeners are not
 * added or removed.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A manager that clears its data when it receives the message "MSG_GAME_MANAGER_CLEAR".</summary>
public abstract class BaseGameSingleton<T> : CM_Singleton<T> where T : BaseGameSingleton<T>, new()
{
    private const string Clear = "MSG_GAME_MANAGER_CLEAR", SceneLoaded = "MSG_POSTLOAD_SCENE";

    public virtual void OnFirstFrame()
    {
        MessageDispatcher.AddListener(Clear, On_BaseLoginMsg, immediate: true);
        MessageDispatcher.AddListener(SceneLoaded, On_PostChangeSceneMsg, immediate: true);
    }

    public override void OnObjectDestroyed()
    {
        MessageDispatcher.RemoveListener(Clear, On_BaseLoginMsg, immediate: true);
        MessageDispatcher.RemoveListener(SceneLoaded, On_PostChangeSceneMsg, immediate: true);
        // The base forgets the static instance.
        base.OnObjectDestroyed();
    }

    public abstract void ClearData();

    private void On_BaseLoginMsg(Message message) => ClearData();

    private void On_PostChangeSceneMsg(Message message)
    {
    }
}
