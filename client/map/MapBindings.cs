namespace Cinderhold;

/// <summary>What scripts may reach of the map and its camera.</summary>
internal static class MapBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ZAD.Framework.FSM.StateMachine));
        list.Whole(typeof(ZAD.Framework.FSM.Blackboard));
        list.Whole(typeof(ZAD.Framework.FSM.Transition));
        list.Whole(typeof(ZAD.Framework.FSM.Pipeline));
        list.Whole(typeof(ZAD.Framework.FSM.Condition));
        list.Whole(typeof(ZAD.Framework.FSM.ConditionType));
        list.Whole(typeof(ZAD.Framework.FSM.Param));
        list.Whole(typeof(ZAD.Framework.FSM.ParamType));
        list.Whole(typeof(ZAD.Framework.FSM.ParamValue));
        list.Whole(typeof(ZAD.Framework.FSM.ParamBoolean));
        list.Whole(typeof(ZAD.Framework.FSM.ParamFunc));
        list.Whole(typeof(ZAD.Framework.FSM.FuncParamHandler));
        list.Whole(typeof(ZAD.Framework.Map.MapObjectDisplayType));
        list.Whole(typeof(QuadtreeBounds));
    }
}
