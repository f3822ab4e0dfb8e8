using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The parts of a figure that a battle drives.</summary>
public partial class BattleElementInfo : Component
{
    public Animator? ani;

    protected void OnCreated() => DoAwake();

    protected virtual void DoAwake()
    {
    }
}
