using ZSingleton;

namespace Cinderhold;

/// <summary>Base of a battle's logic components, which are destroyed at its end.</summary>
public class ZLogicBase : ZComponentBase
{
    /// <summary>Derived classes subscribe to their events here.</summary>
    protected virtual void registerEvents()
    {
    }

    protected virtual void OnCreated()
    {
        ZSingletonManager.Add(SceneObject);
        registerEvents();
    }
}
