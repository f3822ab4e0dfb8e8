using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection.Metadata;
using System.Runtime.CompilerServices;
using System.Text;

namespace Cinderhold.Interpreter;

/// <summary>The call stack of scripts at one moment. It is converted to text only when needed.</summary>
internal sealed unsafe class ScriptTrace
{
    /// <summary>The key of the trace in the data of an exception.</summary>
    public const string Key = "Script";

    private readonly (MethodCode Code, int Instruction)[] _calls;

    private ScriptTrace((MethodCode, int)[] calls) => _calls = calls;

    public static ScriptTrace Take(ScriptEvalStack stack)
    {
        var calls = new List<(MethodCode, int)>();
        // The outermost frame does not belong to a method.
        for (var frame = stack.Top; frame->Slots != stack.Start || frame->Pool != Interpreter.Idle.Pool; frame--)
        {
            var code = Unsafe.As<MethodCode>(Unsafe.AsRef<object>(frame->Pool));
            if (code.Method != null && calls.Count < 100) calls.Add((code, code.IndexOf(frame->Ip)));
        }
        return new ScriptTrace([.. calls]);
    }

    public static void Attach(Exception exception, ScriptEvalStack stack)
    {
        // The data of some exceptions are read-only.
        if (!exception.Data.IsReadOnly && !exception.Data.Contains(Key)) exception.Data[Key] = Take(stack);
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        foreach (var (code, instruction) in _calls)
        {
            if (text.Length > 0) text.Append('\n');
            var method = code.Method;
            text.Append("   at ").Append(method.DeclaringType.FullName).Append('.').Append(method.Name)
                .Append('(').AppendJoin(", ", method.Parameters.Select(p => p.Name)).Append(')');
            if (LineOf(method, code.Origins[Math.Clamp(instruction, 0, code.Origins.Length - 1)]) is var (file, line)) text.Append($" in {file}:line {line}");
        }
        return text.ToString();
    }

    private static (string File, int Line)? LineOf(ScriptMethod method, int offset)
    {
        var symbols = method.Module?.Symbols;
        if (symbols == null) return null;
        try
        {
            SequencePoint? last = null;
            foreach (var point in symbols.GetMethodDebugInformation(method.Handle.ToDebugInformationHandle()).GetSequencePoints())
            {
                if (point.Offset > offset) break;
                if (!point.IsHidden) last = point;
            }
            if (last is not { } found) return null;
            return (symbols.GetString(symbols.GetDocument(found.Document).Name), found.StartLine);
        }
        catch (BadImageFormatException)
        {
            return null; // the symbols belong to another build
        }
    }
}
