using System;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Redirects the scripts' calls of the log methods. Errors and the lines of <see cref="Log.Info"/> are logged with the scripts' stack
/// trace, and warnings without one. The plain lines of the other loggers are dropped.
/// </summary>
public class HotFixRegisterCLRMethod
{
    public static void OnInit(ScriptDomain domain)
    {
        domain.RegisterRedirection(typeof(Log).GetMethod(nameof(Log.Info)), DebugLog);
        domain.RegisterRedirection(typeof(Debugger).GetMethod(nameof(Debugger.log)), DebuggerLog);
        domain.RegisterRedirection(typeof(Debugger).GetMethod(nameof(Debugger.warn)), DebuggerWarn);
        domain.RegisterRedirection(typeof(Debugger).GetMethod(nameof(Debugger.error)), DebuggerError);
        domain.RegisterRedirection(typeof(D).GetMethod(nameof(D.log)), DLog);
        domain.RegisterRedirection(typeof(D).GetMethod(nameof(D.warn)), DWarn);
        domain.RegisterRedirection(typeof(D).GetMethod(nameof(D.error)), DError);
        domain.RegisterRedirection(Output("Error", typeof(Exception), typeof(string), typeof(OutputLogger.LoggingTarget), typeof(bool)), Error_2);
        domain.RegisterRedirection(Output("Error", typeof(string), typeof(OutputLogger.LoggingTarget), typeof(OutputLogger.LogLevel)), Error_1);
        domain.RegisterRedirection(Output("Log", typeof(string), typeof(OutputLogger.LoggingTarget), typeof(OutputLogger.LogLevel)), Log_0);
        domain.RegisterRedirection(Output("LogPrint", typeof(string), typeof(OutputLogger.LoggingTarget), typeof(OutputLogger.LogLevel)), LogPrint_3);
    }

    private static MethodInfo? Output(string name, params Type[] parameters) => typeof(OutputLogger).GetMethod(name, parameters);

    private static int DebugLog(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        string? message = stack.Read<object?>(top - 2)?.ToString();
        object? about = stack.Read<object?>(top - 1);
        Log.Info(message + "\n" + stack.CallStack, about);
        return Release(stack, top, 2);
    }

    private static int DebuggerLog(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject) => Release(stack, top, 3);

    private static int DebuggerWarn(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        stack.Read<Debugger>(top - 3).warnIL(stack.Read<string?>(top - 2), "", stack.Read<object?[]?>(top - 1));
        return Release(stack, top, 3);
    }

    private static int DebuggerError(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        stack.Read<Debugger>(top - 3).errorIL(stack.Read<string?>(top - 2), stack.CallStack, stack.Read<object?[]?>(top - 1));
        return Release(stack, top, 3);
    }

    private static int DLog(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject) => Release(stack, top, 2);

    private static int DWarn(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        D.warn(stack.Read<object>(top - 2).ToString(), stack.Read<object?[]?>(top - 1));
        return Release(stack, top, 2);
    }

    // The values are formatted before the stack trace is appended, since the trace may contain braces.
    private static int DError(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        string? text = stack.Read<object?>(top - 2)?.ToString();
        if (stack.Read<object?[]?>(top - 1) is { Length: > 0 } values) text = string.Format(text ?? "", values);
        D.error(text + "\n" + stack.CallStack);
        return Release(stack, top, 2);
    }

    private static int Error_2(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        string description = stack.Read<string?>(top - 3) + "\n" + stack.CallStack;
        OutputLogger.Error(stack.Read<Exception?>(top - 4), description, stack.Read<OutputLogger.LoggingTarget>(top - 2), stack.Read<bool>(top - 1));
        return Release(stack, top, 4);
    }

    private static int Error_1(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        string message = stack.Read<string?>(top - 3) + "\n" + stack.CallStack;
        OutputLogger.Error(message, stack.Read<OutputLogger.LoggingTarget>(top - 2), stack.Read<OutputLogger.LogLevel>(top - 1));
        return Release(stack, top, 3);
    }

    private static int Log_0(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject) => Release(stack, top, 3);

    private static int LogPrint_3(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject)
    {
        OutputLogger.LogPrint(stack.Read<string?>(top - 3), stack.Read<OutputLogger.LoggingTarget>(top - 2), stack.Read<OutputLogger.LogLevel>(top - 1));
        return Release(stack, top, 3);
    }

    private static int Release(ScriptEvalStack stack, int top, int count)
    {
        for (int i = 1; i <= count; i++) stack.Release(top - i);
        return top - count;
    }
}
