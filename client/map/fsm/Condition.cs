using System;
using System.Globalization;

namespace ZAD.Framework.FSM;

[Flags]
public enum ConditionType
{
    None = 0,
    Less = 1,
    LessEquals = 2,
    Equals = 4,
    Greater = 8,
    GreaterEquals = 16,
    NotEquals = 32,
    Func = 64,
}

/// <summary>
/// Compares a parameter of the state machine with a value, or calls a function. The condition is false if the parameter is missing.
/// </summary>
public class Condition(string? paramName, object? args, ConditionType conditionType)
{
    public bool Check(StateMachine sm)
    {
        if (string.IsNullOrEmpty(paramName) || sm.GetParam(paramName) is not { } param) return false;
        switch (param.Type)
        {
            case ParamType.Int or ParamType.Float or ParamType.Double:
                return param is ParamValue && CheckValueAndTarget(ToDouble(param.Value), ToDouble(args), conditionType);
            case ParamType.Boolean:
                return param is ParamBoolean && CheckBool(Convert.ToBoolean(param.Value), Convert.ToBoolean(args), conditionType);
            case ParamType.Func:
                return param is ParamFunc && (FuncParamHandler?)param.Value is { } ask && ask(args == null ? null : args as object?[] ?? [args]);
            default:
                throw new InvalidOperationException($"PipelincCondition.Check() paramName:{paramName},paramType:{param.Type} unhandler");
        }
    }

    /// <summary>Compares two numbers. If the type contains several comparisons, the one with the smallest value is used.</summary>
    public static bool CheckValueAndTarget(double value, double target, ConditionType type) =>
        ContainType(type, ConditionType.Less) ? value < target
        : ContainType(type, ConditionType.LessEquals) ? value <= target
        : ContainType(type, ConditionType.Equals) ? value == target
        : ContainType(type, ConditionType.Greater) ? value > target
        : ContainType(type, ConditionType.GreaterEquals) ? value >= target
        : ContainType(type, ConditionType.NotEquals) && value != target;

    public static bool CheckInt(int value, int target, ConditionType type) => CheckValueAndTarget(value, target, type);
    public static bool CheckFloat(float value, float target, ConditionType type) => CheckValueAndTarget(value, target, type);
    public static bool CheckDouble(double value, double target, ConditionType type) => CheckValueAndTarget(value, target, type);

    public static bool CheckBool(bool a, bool b, ConditionType type) =>
        type == ConditionType.Equals && a == b || type == ConditionType.NotEquals && a != b;

    public static bool ContainType(ConditionType type, ConditionType beContainedType) => (type & beContainedType) == beContainedType;

    private static double ToDouble(object? value) => Convert.ToDouble(value, CultureInfo.InvariantCulture);
}
