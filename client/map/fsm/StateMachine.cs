using System;
using System.Collections.Generic;
using System.Linq;

namespace ZAD.Framework.FSM;

/// <summary>A state machine. It has one current state and changes it by transitions, which depend on parameters.</summary>
public class StateMachine
{
    /// <summary>The ID that the first state receives as that of its predecessor.</summary>
    public static readonly int InvalidStateId = -9999;

    private readonly Dictionary<int, State> _states = [];
    private readonly Dictionary<string, Param> _params = [];
    private State? _default, _previous;

    public State? curState { get; private set; }
    public Blackboard Blackboard { get; } = new();

    public void AddState(State state, bool isDefault)
    {
        if (_states.TryAdd(state.id, state) && isDefault) _default = state;
    }

    public void RemoveState(State? state)
    {
        if (state != null) _states.Remove(state.id);
    }

    public State? GetState(int id) => _states.GetValueOrDefault(id);

    public void Start()
    {
        if (_default == null) return;
        _previous = null;
        ChangeState(_default.id);
    }

    /// <summary>Changes the current state. With an unknown ID, there is no current state.</summary>
    public void ChangeState(int id)
    {
        curState = GetState(id);
        if (curState == _previous) return;
        int previous = InvalidStateId;
        if (_previous is { } left)
        {
            left.OnExit(this);
            previous = left.id;
        }
        _previous = curState;
        curState?.OnEnter(this, previous);
    }

    /// <summary>Performs a transition if possible, and then executes the current state.</summary>
    public void Update()
    {
        curState?.Update(this);
        curState?.Execute(this);
    }

    /// <summary>Adds conditions to a transition and creates it if necessary. All conditions of several calls must be true.</summary>
    public void SetTransition(int srcStateId, int targetStateId, List<Condition> conditions)
    {
        GetTransitionAndPipeline(srcStateId, targetStateId, out _, out var pipeline);
        pipeline?.AddConditions(conditions);
    }

    public void GetTransitionAndPipeline(int srcStateId, int targetStateId, out Transition? transition, out Pipeline? pipeline)
    {
        (transition, pipeline) = (null, null);
        if (GetState(srcStateId) is not { } state) return;
        transition = state.GetTranstion(srcStateId, targetStateId).FirstOrDefault();
        if (transition == null) state.AddTransition(transition = new Transition(srcStateId, targetStateId));
        pipeline = transition.GetPipeline(srcStateId, targetStateId).FirstOrDefault();
        if (pipeline == null) transition.AddPipeline(pipeline = new Pipeline(srcStateId, targetStateId));
    }

    public void AddParam(Param? param)
    {
        if (param == null || _params.ContainsKey(param.Name)) return;
        if (!param.CheckValue()) throw new ArgumentException($"fsm add param invalidated : {param}");
        _params.Add(param.Name, param);
    }

    public Param? GetParam(string name) => _params.GetValueOrDefault(name);
    public T? GetParam<T>(string name) where T : Param => GetParam(name) as T;

    /// <param name="autoAsValue">True to convert a value of another type to the type of the parameter, if possible.</param>
    public void SetParamValue(string name, object? value, bool autoAsValue = true)
    {
        var param = GetParam(name) ?? throw new ArgumentException($"fsm.SetParamValue param : name : {name} is not contains");
        object? fitting = value;
        if (autoAsValue && value != null && value.GetType() != param.Value?.GetType())
        {
            try
            {
                fitting = param.Convert(value);
            }
            catch (Exception e)
            {
                throw new ArgumentException($"fsm.SetParamValue param:name:{name},value is invalidated:{value}\nExption:{e}", e);
            }
        }
        if (!param.CheckValue(fitting)) throw new ArgumentException($"fsm.SetParamValue param:name:{name},value is invalidated:{value}");
        param.Value = fitting;
    }
}
