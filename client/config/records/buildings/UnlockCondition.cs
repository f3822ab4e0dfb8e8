namespace Cinderhold;

/// <summary>How many buildings of a group each level of another group allows.</summary>
public class UnlockCondition
{
    public string needBuildingGroup = "";
    public readonly ILDictionary<int, int> levelCountMap = new();
}
