using System.Collections.Generic;

namespace ZAD.Framework.FSM;

/// <summary>One way for a machine to be. Scripts derive from it too.</summary>
public abstract class State
{
    private readonly List<Transition> _transitions = [];

    public abstract int id { get; }
    public abstract void OnEnter(StateMachine sm, int prevStateId);

    /// <summary>Its work at each update.</summary>
    public abstract void Execute(StateMachine sm);

    public abstract void OnExit(StateMachine sm);

    public void AddTransition(Transition t)
    {
        if (!_transitions.Contains(t)) _transitions.Add(t);
    }

    public List<Transition> GetTranstion(int srcStateId, int targetStateId) =>
        _transitions.FindAll(t => t.srcStateId == srcStateId && t.TargetStateId == targetStateId);

    /// <summary>Takes the first way out that is open.</summary>
    public void Update(StateMachine sm)
    {
        foreach (var transition in _transitions)
            if (transition.Update(sm)) return;
    }
}
