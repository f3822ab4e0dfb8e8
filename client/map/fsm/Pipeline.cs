using System.Collections.Generic;

namespace ZAD.Framework.FSM;

/// <summary>A list of conditions that must all be true. An empty list counts as true.</summary>
public class Pipeline(int srcStateId, int targetStateId)
{
    private readonly List<Condition> _conditions = [];

    public int SrcStateId { get; } = srcStateId;
    public int TargetStateId { get; } = targetStateId;

    public void AddCondition(Condition c)
    {
        if (!_conditions.Contains(c)) _conditions.Add(c);
    }

    public void AddConditions(List<Condition> conditions) => conditions.ForEach(AddCondition);

    public bool Check(StateMachine sm) => _conditions.TrueForAll(c => c.Check(sm));
}
