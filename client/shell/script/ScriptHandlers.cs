using System;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Removes script functions from the engine's static events, which outlive a script domain and would keep calling them.
/// </summary>
internal static class ScriptHandlers
{
    public static void RemoveFromEngine()
    {
        foreach (var type in typeof(EngineObject).Assembly.GetExportedTypes())
            foreach (var raised in type.GetEvents(BindingFlags.Public | BindingFlags.Static))
            {
                // An event stores its handlers in a private field with the same name. Gesture events have no such field; they are
                // reset elsewhere.
                var handlers = type.GetField(raised.Name, BindingFlags.NonPublic | BindingFlags.Static)?.GetValue(null) as Delegate;
                foreach (var handler in Delegate.EnumerateInvocationList(handlers))
                    if (ScriptDomain.IsScriptFunction(handler)) raised.RemoveEventHandler(null, handler);
            }
    }
}
