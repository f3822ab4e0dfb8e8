namespace Cinderhold;

/// <summary>An ally's request for energy.</summary>
public class MiniHelpEnergyVO
{
    public string UuId = "";
    public int progress;
    public bool isShow;

    /// <summary>True once the player has helped.</summary>
    public bool isHelp;
}
