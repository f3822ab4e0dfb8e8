using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Parsed conditions. Many rows share the same text, which is parsed only once.</summary>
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
