using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The figures of a formation.</summary>
public class BattleFormInfo : Component
{
    public BattleElementInfo? leader;
    public BattleElementInfo?[] elements = [];
}
