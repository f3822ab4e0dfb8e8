using System;

namespace Cinderhold.Engine;

/// <summary>A call at a moment of a clip: a method, by name, of the components beside the one that plays it.</summary>
[Authored]
public sealed class ClipEvent
{
    public float Time;
    public string Call = "";

    /// <summary>The method gets whichever of them its argument asks for, or nothing.</summary>
    public string Text = "";
    public float Number;
    public EngineObject? Object;

    internal void Tell(SceneObject target)
    {
        bool heard = false;
        for (int i = 0; !target.IsDestroyed && i < target.Components.Count; i++)
        {
            var component = target.Components[i];
            if (!Methods.TryGetArgument(component.GetType(), Call, out var type)) continue;
            heard = true;
            try
            {
                Methods.CallWired(component, Call, ArgumentFor(type));
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
        if (!heard && !target.IsDestroyed) Log.Warning($"a clip calls '{Call}', which no component of {target.Name} has");
    }

    private object? ArgumentFor(Type? type) =>
        type == null ? null
        : type == typeof(string) ? Text
        : type == typeof(float) ? Number
        : type == typeof(int) ? (int)Number
        : type.IsEnum ? Enum.ToObject(type, (int)Number)
        : type == typeof(ClipEvent) ? this
        : Object;
}
