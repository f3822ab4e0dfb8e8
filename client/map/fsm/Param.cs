using System;
using System.Globalization;

namespace ZAD.Framework.FSM;

public enum ParamType
{
    Int,
    Float,
    Double,
    Boolean,
    Func,
}

/// <summary>Evaluates a condition.</summary>
public delegate bool FuncParamHandler(object?[]? args);

/// <summary>A named value of a state machine, on which its transitions depend.</summary>
public class Param(string name, ParamType type)
{
    public ParamType Type = type;
    public object? Value;

    public string Name { get; } = name;

    public bool CheckValue() => CheckValue(Value);

    /// <summary>Whether a value has exactly the type of the parameter.</summary>
    public bool CheckValue(object? value) => Type switch
    {
        ParamType.Int => value is int,
        ParamType.Float => value is float,
        ParamType.Double => value is double,
        ParamType.Boolean => value is bool,
        ParamType.Func => true,
        _ => false,
    };

    public Param Clone() => (Param)MemberwiseClone();

    public T? GetClassValue<T>() where T : class => Value as T;

    /// <summary>Converts a value to the type of the parameter: numbers are rounded and texts are parsed.</summary>
    internal object? Convert(object value) => Type switch
    {
        ParamType.Int => System.Convert.ToInt32(value, CultureInfo.InvariantCulture),
        ParamType.Float => System.Convert.ToSingle(value, CultureInfo.InvariantCulture),
        ParamType.Double => System.Convert.ToDouble(value, CultureInfo.InvariantCulture),
        ParamType.Func => value,
        _ => throw new InvalidOperationException($"fsm.SetParamValue new param type unhandled,type:{this}"),
    };

    public override string ToString() => FormattableString.Invariant($"name:{Name},type:{Type},value:{Value}");
}

/// <summary>A numeric parameter.</summary>
public class ParamValue : Param
{
    /// <summary>Creates an integer parameter without a value.</summary>
    public ParamValue(string name) : base(name, ParamType.Int)
    {
    }

    public ParamValue(string name, ParamType type) : base(name, type) => Value = type switch
    {
        ParamType.Int => (object)0,
        ParamType.Float => 0f,
        ParamType.Double => 0.0,
        ParamType.Func => throw new ArgumentException("ParamValue type invalidated"),
        _ => throw new ArgumentException($"ParamValue new type:{type}"),
    };
}

public class ParamBoolean : Param
{
    public ParamBoolean(string name) : base(name, ParamType.Boolean) => Value = false;
}

public class ParamFunc : Param
{
    public ParamFunc(string name, FuncParamHandler? func) : base(name, ParamType.Func) => Value = func;
}
