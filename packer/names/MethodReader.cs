using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;

namespace Cinderhold.Packer;

/// <summary>
/// Goes through the instructions of one method and tells a <see cref="TextFlow"/> where its values go. It keeps, for each value
/// on the method's stack, the holders that it may have come from. An array counts as one holder for all its elements.
/// </summary>
internal sealed class MethodReader(MethodBase method, TextFlow flow, Dictionary<int, MemberInfo> resolved)
{
    private readonly Dictionary<int, List<Holder[]>> _stackAtTarget = [];
    private List<Holder[]> _stack = [];

    public void Read()
    {
        foreach (var (offset, code, operand) in Instruction.Of(method))
        {
            if (_stackAtTarget.Remove(offset, out var other)) _stack = Merged(_stack, other);
            Run(code, operand, offset);
            if (code.OperandType is OperandType.InlineBrTarget or OperandType.ShortInlineBrTarget)
                _stackAtTarget[operand] = Merged(_stack, _stackAtTarget.GetValueOrDefault(operand) ?? []);
            if (code.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw) _stack = [];
        }
    }

    private void Run(OpCode code, int operand, int offset)
    {
        // "ldloc.2" has its number in its name, "ldloc.s" in its operand.
        string name = code.Name!;
        int dot = name.IndexOf('.'), number = dot > 0 && char.IsAsciiDigit(name[^1]) ? name[^1] - '0' : operand;
        switch (dot < 0 ? name : name.AsSpan(0, dot))
        {
            case "ldstr": _stack.Add([Holder.Literal(method, operand)]); break;
            case "ldarg": _stack.Add([Holder.Argument(method, number)]); break;
            case "starg": flow.Add(Pop(), Holder.Argument(method, number)); break;
            case "ldloc": _stack.Add([Holder.Local(method, number)]); break;
            case "stloc": flow.Add(Pop(), Holder.Local(method, number)); break;
            case "ldfld" or "ldsfld":
                Pop(name == "ldfld" ? 1 : 0);
                _stack.Add([Holder.Value(Resolve(operand))]);
                break;
            case "stfld" or "stsfld":
                // A generic type's field holds all kinds of things: every tuple has the same first field.
                var (value, field) = (Pop(), Resolve(operand));
                if (!field.DeclaringType!.IsGenericType) flow.Add(value, Holder.Value(field));
                Pop(name == "stfld" ? 1 : 0);
                break;
            case "newarr":
                Pop();
                _stack.Add([Holder.Array(method, offset)]);
                break;
            case "ldelem": Pop(); break;
            case "stelem":
                var element = Pop();
                Pop();
                foreach (var array in Pop()) flow.Add(element, array);
                break;
            case "dup": _stack.Add(_stack.LastOrDefault([])); break;
            case "ret": flow.Add(Pop(), Holder.Value(method)); break;
            case "call" or "callvirt" or "newobj": Call((MethodBase)Resolve(operand), isNew: name == "newobj"); break;
            default:
                Pop(CountOf(code.StackBehaviourPop));
                if (code.StackBehaviourPush != StackBehaviour.Push0) _stack.Add([]);
                break;
        }
    }

    private void Call(MethodBase called, bool isNew)
    {
        int parameters = called.GetParameters().Length, first = called.IsStatic ? 0 : 1;
        for (int i = parameters - 1; i >= 0; i--) flow.Add(Pop(), Holder.Argument(called, first + i));
        Pop(isNew ? 0 : first);

        // What a method makes of its arguments is another text: only the results of getters and their like are followed.
        if (isNew) _stack.Add([]);
        else if (called is MethodInfo info && info.ReturnType != typeof(void)) _stack.Add(parameters == 0 ? [Holder.Value(called)] : []);
    }

    private Holder[] Pop(int count = 1)
    {
        var top = _stack.LastOrDefault([]);
        count = Math.Min(count, _stack.Count); // a handler begins with an exception that nothing pushed
        _stack.RemoveRange(_stack.Count - count, count);
        return top;
    }

    private MemberInfo Resolve(int token) =>
        resolved.TryGetValue(token, out var member) ? member : resolved[token] = Instruction.MemberOf(token, method);

    private static List<Holder[]> Merged(List<Holder[]> one, List<Holder[]> other) =>
        one.Count == other.Count ? [.. one.Zip(other, (a, b) => a.Union(b).ToArray())] : [.. one.Count > other.Count ? one : other];

    // The names of these values have a word for each value that is taken: "Popref_popi_popi".
    private static int CountOf(StackBehaviour pops) => pops == StackBehaviour.Pop0 ? 0 : pops.ToString().AsSpan().Count('_') + 1;
}
