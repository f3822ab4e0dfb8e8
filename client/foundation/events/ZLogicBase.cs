using ZSingleton;

namespace Cinderhold;

/// <summary>Base of the logic components of a battle, which go when it ends.</summary>
public class ZLogicBase : ZComponentBase
{
    /// <summary>For derived components to subscribe to their events.</summary>
    protected virtual void registerEvents()
    {
    }

    protected virtual void OnCreated()
    {
        ZSingletonManager.Add(SceneObject);
        registerEvents();
    }
}
