using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns touches on the board into gestures.</summary>
public class ZEraseInputBoard : Component
{
    public bool canOperation { get; private set; } = true;

    public void SetCanOperation(bool can) => canOperation = can;

    public void RegisterGesture(params ZEraseActionType[] gestures)
    {
    }
}
