namespace Cinderhold;

/// <summary>The ways in which a page can end.</summary>
public enum EraseEndType
{
    /// <summary>The page is won, and the bonus for the remaining moves follows.</summary>
    BONUS_TIME = 0,
    SUCCESS = 1,
    FAILED = 2,
}

/// <summary>Gets the results of the turn flow.</summary>
public interface IEraseFlowListener
{
    /// <param name="abnormalEnd">True if the page is lost although moves were left, because the board has
    /// no possible move.</param>
    void EraseEnd(EraseEndType type, bool abnormalEnd);

    void WaitForInput();
}

/// <summary>The operations that the turn flow needs of a battle with a screen. A battle without a screen has no host.</summary>
public interface IEraseFlowHost
{
    ZMapLevelType mapLevelType { get; }

    /// <summary>Switches the input of the board on or off.</summary>
    void SetInputSate(bool open);

    /// <summary>Shows the changes of the collected counts since the last call.</summary>
    void CheckCollectInfo();
}
