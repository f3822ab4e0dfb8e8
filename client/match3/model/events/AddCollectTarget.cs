using Cinderhold;

namespace GameEvents;

/// <summary>There is more to collect than before.</summary>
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
