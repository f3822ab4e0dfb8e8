using System.Collections.Generic;

namespace ZAD.Framework.FSM;

/// <summary>A transition from one state to another. It is possible when the conditions of at least one pipeline are true.</summary>
public class Transition(int srcStateId, int targetStateId)
{
    private readonly List<Pipeline> _pipelines = [];

    public int srcStateId { get; } = srcStateId;
    public int TargetStateId { get; } = targetStateId;

    public void AddPipeline(Pipeline p)
    {
        if (!_pipelines.Contains(p)) _pipelines.Add(p);
    }

    public List<Pipeline> GetPipeline(int srcStateId, int targetStateId) =>
        _pipelines.FindAll(p => p.SrcStateId == srcStateId && p.TargetStateId == targetStateId);

    /// <summary>Performs the transition if possible. Returns whether it was performed.</summary>
    public bool Update(StateMachine sm)
    {
        if (_pipelines.Find(p => p.Check(sm)) is not { } open) return false;
        sm.ChangeState(open.TargetStateId);
        return true;
    }
}
