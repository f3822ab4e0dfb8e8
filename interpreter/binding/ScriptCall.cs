using System;

namespace Cinderhold.Interpreter;

/// <summary>
/// Calls a script method from native code without boxing and arrays, since adaptor instances forward thousands of calls per frame.
/// All arguments must be computed before the call is built: a script that runs in between would overwrite those already written.
/// </summary>
/// <example><code>int left = ScriptCall.To(method, creature).With(damage).With("fire").Run&lt;int&gt;();</code></example>
public readonly ref struct ScriptCall
{
    private readonly ScriptEvalStack _stack;
    private readonly ScriptMethod _method;
    private readonly nint _slots;
    private readonly int _count;

    private ScriptCall(ScriptEvalStack stack, ScriptMethod method, nint slots, int count)
    {
        _stack = stack;
        _method = method;
        _slots = slots;
        _count = count;
    }

    public static ScriptCall To(ScriptMethod method, ScriptObject instance)
    {
        if (!instance.Type.IsDerivedFrom(method.DeclaringType)) throw new InvalidCastException($"{instance.Type} has no {method}");
        // The static constructor must run before arguments are written, since it would overwrite them.
        method.DeclaringType.RunStaticConstructor();
        var stack = ScriptEvalStack.Current;
        nint slots = stack.FirstFree;
        if (!method.IsStatic) SlotAccess.Object(slots) = instance;
        return new ScriptCall(stack, method, slots, 0);
    }

    public ScriptCall With<T>(T value)
    {
        if (_count == _method.ParameterCount) throw new System.Reflection.TargetParameterCountException($"{_method} takes {_count} arguments");
        nint place = Place(_count);
        var type = _method.Parameters[_count];
        // If the types are equal, the value needs no conversion.
        if (!type.IsOfScripts && type.Clr == typeof(T)) SlotAccess.Write(place, value);
        else if (type.IsAddress) SlotAccess.WriteAddress(place, SlotAccess.HoldObject(type.Element!, value));
        else SlotAccess.WriteObject(type, value, place);
        return new ScriptCall(_stack, _method, _slots, _count + 1);
    }

    public void Run()
    {
        // Missing arguments at the end get the default values of their types.
        for (int i = _count; i < _method.ParameterCount; i++)
        {
            var type = _method.Parameters[i];
            if (type.IsAddress) SlotAccess.WriteAddress(Place(i), SlotAccess.HoldObject(type.Element!, null));
            else SlotAccess.WriteDefault(Place(i));
        }
        Interpreter.Run(_stack, _method.Code ?? _method.Prepare(), _slots);
    }

    /// <summary>
    /// Runs the method and returns its result, which must have this type. A script object is returned as its adaptor instance.
    /// </summary>
    public T Run<T>()
    {
        Run();
        if (typeof(T).IsValueType ? _method.Result.Clr == typeof(T) : !_method.Result.IsValueType) return SlotAccess.Read<T>(_slots);
        object? result = SlotAccess.ReadObject(_method.Result, _slots);
        return result == null && typeof(T).IsValueType ? throw new NullReferenceException($"{_method} gave nothing") : (T)result!;
    }

    private nint Place(int argument) => _slots + (argument + (_method.IsStatic ? 0 : 1)) * SlotAccess.SlotSize;
}
