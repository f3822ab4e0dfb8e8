using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;

namespace Cinderhold.Packer;

/// <summary>
/// Reads the instructions of a method and reports to a <see cref="TextFlow"/> how values are assigned. For each value on the
/// evaluation stack it stores the holders that the value may come from. All elements of an array share one holder.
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
        // The number of the variable is part of the name in "ldloc.2", but the operand of "ldloc.s".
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
                // Fields of generic types are ignored, since unrelated values share them: all tuples have the same first field.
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
        Holder[] argument = [];
        for (int i = parameters - 1; i >= 0; i--) flow.Add(argument = Pop(), Holder.Argument(called, first + i));
        Pop(isNew ? 0 : first);

        // The result of a method with parameters is usually a different text, so only the results of getters and the like are
        // followed. Of a text that is put together, at least its beginning is known.
        if (isNew) _stack.Add([]);
        else if (called.DeclaringType == typeof(string) && called.Name == nameof(string.Concat))
            _stack.Add([.. argument.Where(part => part.Kind == HolderKind.Literal).Select(Holder.Beginning)]);
        else if (called is MethodInfo info && info.ReturnType != typeof(void)) _stack.Add(parameters == 0 ? [Holder.Value(called)] : []);
    }

    private Holder[] Pop(int count = 1)
    {
        var top = _stack.LastOrDefault([]);
        count = Math.Min(count, _stack.Count); // an exception handler starts with an exception that no instruction has pushed
        _stack.RemoveRange(_stack.Count - count, count);
        return top;
    }

    private MemberInfo Resolve(int token) =>
        resolved.TryGetValue(token, out var member) ? member : resolved[token] = Instruction.MemberOf(token, method);

    private static List<Holder[]> Merged(List<Holder[]> one, List<Holder[]> other) =>
        one.Count == other.Count ? [.. one.Zip(other, (a, b) => a.Union(b).ToArray())] : [.. one.Count > other.Count ? one : other];

    // The names of this enum contain one word for each popped value, for example "Popref_popi_popi".
    private static int CountOf(StackBehaviour pops) => pops == StackBehaviour.Pop0 ? 0 : pops.ToString().AsSpan().Count('_') + 1;
}
