using System;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>The engine's static events outlive a soft restart; the scripts that listened to them do not.</summary>
internal static class ScriptListeners
{
    private static readonly Type[] _owners = [typeof(Screen), typeof(Log), typeof(MessageDispatcher), typeof(Scenes), typeof(SpriteAtlas), typeof(Font)];

    public static void RemoveFromEngine()
    {
        foreach (var raised in _owners.SelectMany(owner => owner.GetEvents(BindingFlags.Static | BindingFlags.Public)))
        {
            var listeners = (Delegate?)raised.DeclaringType!.GetField(raised.Name, BindingFlags.Static | BindingFlags.NonPublic)!.GetValue(null);
            foreach (var listener in listeners?.GetInvocationList() ?? [])
                if (ScriptDomain.IsScriptFunction(listener)) raised.RemoveEventHandler(null, listener);
        }
    }
}
