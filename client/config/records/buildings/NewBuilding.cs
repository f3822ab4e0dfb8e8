namespace Cinderhold;

/// <summary>A building group unlocked by a level, and the number of buildings that are then allowed.</summary>
public class NewBuilding
{
    public string newBuildingGroup = "";
    public int newBuildingCount;
}
