namespace Cinderhold;

/// <summary>A building group that a level unlocks, and how many of it may then be built.</summary>
public class NewBuilding
{
    public string newBuildingGroup = "";
    public int newBuildingCount;
}
