using Cinderhold;

namespace GameEvents;

/// <summary>Sent when a goal needs more than before.</summary>
public sealed class AddCollectTarget : ZGameEventBase<AddCollectTarget>
{
    public ZLvTarget Target;

    public static AddCollectTarget Create(ZLvTarget target)
    {
        var gameEvent = Create();
        gameEvent.Target = target;
        return gameEvent;
    }
}
