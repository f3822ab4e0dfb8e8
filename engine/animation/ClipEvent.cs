using System;

namespace Cinderhold.Engine;

/// <summary>
/// A method call at a certain time of a clip. The method is found by name on the components of the object that plays the clip.
/// </summary>
[Authored]
public sealed class ClipEvent
{
    public float Time;
    public string Call = "";

    /// <summary>The possible arguments. The method gets the one that fits its parameter, or none.</summary>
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
