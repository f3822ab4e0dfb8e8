using Cinderhold;
using Cinderhold.Engine;

namespace KilnSDK;

/// <summary>Base of the components that use the event bus.</summary>
public class ZBehaviourBase : Component
{
    private ZGameEventComponent? _eventComp;

    /// <summary>The event component that all behaviors of this object share.</summary>
    public ZGameEventComponent GetEventComp()
    {
        if (_eventComp == null) _eventComp = ZGameEventComponent.Create(SceneObject);
        return _eventComp;
    }
}
