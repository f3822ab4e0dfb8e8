using System.Collections.Generic;

namespace ZAD.Framework.FSM;

/// <summary>The base of the states of a state machine. The scripts also derive states from it.</summary>
public abstract class State
{
    private readonly List<Transition> _transitions = [];

    public abstract int id { get; }
    public abstract void OnEnter(StateMachine sm, int prevStateId);

    /// <summary>Called at each update of the state machine.</summary>
    public abstract void Execute(StateMachine sm);

    public abstract void OnExit(StateMachine sm);

    public void AddTransition(Transition t)
    {
        if (!_transitions.Contains(t)) _transitions.Add(t);
    }

    public List<Transition> GetTranstion(int srcStateId, int targetStateId) =>
        _transitions.FindAll(t => t.srcStateId == srcStateId && t.TargetStateId == targetStateId);

    /// <summary>Performs the first transition whose conditions are true.</summary>
    public void Update(StateMachine sm)
    {
        foreach (var transition in _transitions)
            if (transition.Update(sm)) return;
    }
}
