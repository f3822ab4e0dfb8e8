using System.Collections.Generic;

namespace Cinderhold;

/// <summary>For each level of a building group, the groups that ask for it before they can be built or upgraded.</summary>
public class ReversePrecondition
{
    public readonly ILDictionary<int, List<string>> preConditionUnlockBuildings = new(25);
}
