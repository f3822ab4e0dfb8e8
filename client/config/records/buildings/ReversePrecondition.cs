using System.Collections.Generic;

namespace Cinderhold;

/// <summary>For each level of a building group, the groups that require it.</summary>
public class ReversePrecondition
{
    public readonly ILDictionary<int, List<string>> preConditionUnlockBuildings = new(25);
}
