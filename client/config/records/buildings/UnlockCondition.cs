namespace Cinderhold;

/// <summary>The number of buildings of a group that each level of another group allows.</summary>
public class UnlockCondition
{
    public string needBuildingGroup = "";
    public readonly ILDictionary<int, int> levelCountMap = new();
}
