using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Conditions that many rows share: each distinct text is taken apart once.</summary>
public static class MetaCache
{
    public static readonly Dictionary<string, Dictionary<int, int>> cacheTechConditionMap = new(20);
    public static readonly Dictionary<string, ILDictionary<string, int>> cacheBuildingConditionMap = new(20);

    public static void ResetStatic()
    {
        cacheTechConditionMap.Clear();
        cacheBuildingConditionMap.Clear();
    }
}
