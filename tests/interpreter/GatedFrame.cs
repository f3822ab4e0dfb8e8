using System;
using System.Runtime.ExceptionServices;
using System.Threading;
using Cinderhold.Interpreter;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Runs code within the gate of the scripts, as the game's window runs a frame.</summary>
internal static class GatedFrame
{
    public static void Run(Action frame)
    {
        ExceptionDispatchInfo? failure = null;
        var thread = new Thread(() =>
        {
            try
            {
                ScriptGate.Enter();
                try
                {
                    frame();
                }
                finally
                {
                    ScriptGate.Exit();
                }
            }
            catch (Exception exception)
            {
                failure = ExceptionDispatchInfo.Capture(exception);
            }
        });
        thread.IsBackground = true;
        thread.Start();
        if (!thread.Join(20_000))
        {
            thread.Interrupt(); // a frame that waits forever leaves the gate to the next test
            thread.Join(1000);
            throw new TimeoutException("the frame hangs");
        }
        failure?.Throw();
    }
}
