using System;
using Cinderhold;
using Cinderhold.Engine;

public static class Logs
{
    private static readonly Debugger _tagged = D.GetDebugger("Scripts");

    public static void Quiet()
    {
        D.log("never {0}", 1);
        _tagged.log("never");
        OutputLogger.Log("never");
        OutputLogger.LogPrint("never");
    }

    public static void Warning() => _tagged.warn("careful {0}", 2);
    public static void Error() => D.error("broken {0}", 42);
    public static void Tagged() => _tagged.error("broken {0}", 43);
    public static void Thrown() => OutputLogger.Error(new InvalidOperationException("x"), "broken {not a format}");

    public static void Caught()
    {
        try
        {
            Fail();
        }
        catch (InvalidOperationException e)
        {
            OutputLogger.Error(e, "late");
        }
    }

    public static void Engine() => Log.Info(null!);

    private static void Fail() => throw new InvalidOperationException("x");
}
