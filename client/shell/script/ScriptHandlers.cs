using System;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The engine's static events outlive a script domain, and would go on calling its functions.</summary>
internal static class ScriptHandlers
{
    public static void RemoveFromEngine()
    {
        foreach (var type in typeof(EngineObject).Assembly.GetExportedTypes())
            foreach (var raised in type.GetEvents(BindingFlags.Public | BindingFlags.Static))
            {
                // An event keeps its handlers in a field of its own name. Those of the gestures have none, and are reset whole.
                var handlers = type.GetField(raised.Name, BindingFlags.NonPublic | BindingFlags.Static)?.GetValue(null) as Delegate;
                foreach (var handler in Delegate.EnumerateInvocationList(handlers))
                    if (ScriptDomain.IsScriptFunction(handler)) raised.RemoveEventHandler(null, handler);
            }
    }
}
