namespace Cinderhold;

/// <summary>How a page came to its end.</summary>
public enum EraseEndType
{
    /// <summary>Won, and what is left of the moves is paid out now.</summary>
    BONUS_TIME = 0,
    SUCCESS = 1,
    FAILED = 2,
}

/// <summary>Who wants to hear how a turn ends.</summary>
public interface IEraseFlowListener
{
    /// <param name="abnormalEnd">Lost although moves were left: the board had none to offer.</param>
    void EraseEnd(EraseEndType type, bool abnormalEnd);

    void WaitForInput();
}

/// <summary>What the flow asks of a battle that has a screen. A battle without one does without.</summary>
public interface IEraseFlowHost
{
    ZMapLevelType mapLevelType { get; }

    /// <summary>Lets the player touch the board, or not.</summary>
    void SetInputSate(bool open);

    /// <summary>Shows what was collected since the last time.</summary>
    void CheckCollectInfo();
}
