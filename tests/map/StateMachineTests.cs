using System;
using System.Collections.Generic;
using Xunit;
using ZAD.Framework.FSM;

namespace Cinderhold.Tests.Map;

public sealed class StateMachineTests
{
    private readonly StateMachine _machine = new();
    private readonly List<string> _log = [];

    public StateMachineTests()
    {
        for (int i = 1; i <= 3; i++) _machine.AddState(new Noted(i, _log), i == 1);
        _machine.AddState(new Noted(1, []), false); // the number is taken
        _machine.AddParam(new ParamValue("speed", ParamType.Float));
        _machine.AddParam(new ParamBoolean("awake"));
        _machine.AddParam(new ParamFunc("ask", args => args?.Length == 1));
    }

    [Fact]
    public void States_are_entered_and_left_once()
    {
        _machine.Start();
        _machine.ChangeState(1);
        _machine.SetTransition(1, 2, []);
        _machine.SetTransition(1, 3, []);
        _machine.Update(); // the way that was added first
        _machine.Start();
        _machine.ChangeState(9);
        _machine.Update();
        Assert.Equal(["enter 1 after -9999", "exit 1", "enter 2 after 1", "execute 2", "enter 1 after -9999", "exit 1"], _log);
    }

    [Theory]
    [InlineData("speed", 5f, ConditionType.Less, false)]
    [InlineData("speed", 5f, ConditionType.Less | ConditionType.Equals, false)] // the lowest comparison counts
    [InlineData("speed", 5f, ConditionType.GreaterEquals, true)]
    [InlineData("speed", 4, ConditionType.NotEquals, true)]
    [InlineData("speed", 5f, ConditionType.None, false)]
    [InlineData("awake", true, ConditionType.Equals, true)]
    [InlineData("awake", true, ConditionType.Equals | ConditionType.NotEquals, false)]
    [InlineData("ask", "anything", ConditionType.Func, true)]
    [InlineData("ask", null, ConditionType.Func, false)]
    [InlineData("nothing", 1, ConditionType.Equals, false)]
    public void Conditions_open_the_way(string param, object? value, ConditionType type, bool isOpen)
    {
        _machine.SetParamValue("speed", 5); // turned into a float
        _machine.SetParamValue("awake", true);
        _machine.SetTransition(1, 2, [new Condition(param, value, type)]);
        _machine.Start();
        _machine.Update();
        Assert.Equal(isOpen ? 2 : 1, _machine.curState!.id);
    }

    [Fact]
    public void Parameters_take_what_fits()
    {
        Assert.StartsWith("fsm add param invalidated : name:count,type:Int,value:", Message(() => _machine.AddParam(new ParamValue("count"))));
        Assert.Equal("fsm.SetParamValue param : name : count is not contains", Message(() => _machine.SetParamValue("count", 1)));
        Assert.StartsWith("fsm.SetParamValue param:name:awake,value is invalidated:1\nExption:", Message(() => _machine.SetParamValue("awake", 1)));
        Assert.Equal("fsm.SetParamValue param:name:speed,value is invalidated:1", Message(() => _machine.SetParamValue("speed", 1, false)));
        _machine.SetParamValue("speed", "2.5");
        Assert.Equal(2.5f, _machine.GetParam<ParamValue>("speed")!.Value);
        Assert.Throws<KeyNotFoundException>(() => _machine.Blackboard.GetData<string>("nothing"));

        static string Message(Action action) => Assert.Throws<ArgumentException>(action).Message;
    }

    private sealed class Noted(int number, List<string> log) : State
    {
        public override int id => number;
        public override void OnEnter(StateMachine sm, int prevStateId) => log.Add($"enter {number} after {prevStateId}");
        public override void Execute(StateMachine sm) => log.Add($"execute {number}");
        public override void OnExit(StateMachine sm) => log.Add($"exit {number}");
    }
}
