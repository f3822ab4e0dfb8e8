using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A callback for the events of a control: a method of a component, which a template wires by name, or a delegate that code adds.
/// </summary>
[Authored]
public sealed class EventDelegate
{
    public delegate void Callback();

    public Component? target;
    public string methodName = "";

    /// <summary>The argument for a method that takes one: an object or component, or else the text.</summary>
    public EngineObject? argument;
    public string ArgumentText = "";

    /// <summary>Whether the callback is removed when it is called.</summary>
    public bool RunsOnce;

    private readonly Callback? _callback;

    public EventDelegate()
    {
    }

    public EventDelegate(Callback callback, bool once = false) => (_callback, this.RunsOnce) = (callback, once);
    public EventDelegate(Component target, string methodName) => (this.target, this.methodName) = (target, methodName);

    public bool isValid => _callback != null || target != null && methodName != "";

    public bool Execute()
    {
        if (_callback != null) _callback();
        else if (!isValid) return false;
        else if (!Methods.CallWired(target!, methodName, argument != null ? argument : ArgumentText))
            Log.Error($"{target!.GetType().Name} has no method '{methodName}' that could be called", target);
        return true;
    }

    public static bool IsValid(List<EventDelegate>? list) => list != null && list.Exists(static entry => entry.isValid);

    /// <summary>Calls all callbacks in order. An exception in one does not keep the others from being called.</summary>
    public static void Execute(List<EventDelegate>? list)
    {
        if (list == null) return;
        foreach (var entry in list.ToArray())
        {
            // An earlier callback may have removed this one.
            if (!list.Contains(entry)) continue;
            if (entry.RunsOnce) list.Remove(entry);
            try
            {
                entry.Execute();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, entry.target);
            }
        }
    }

    /// <summary>Adds a callback, unless the list already contains it.</summary>
    public static EventDelegate Add(List<EventDelegate> list, Callback callback, bool once = false)
    {
        if (list.Find(entry => entry._callback == callback) is { } known) return known;
        var added = new EventDelegate(callback, once);
        list.Add(added);
        return added;
    }

    public static bool Remove(List<EventDelegate> list, Callback callback) => list.RemoveAll(entry => entry._callback == callback) > 0;

    /// <summary>Replaces all callbacks of the list by one.</summary>
    public static void Set(List<EventDelegate> list, Callback callback)
    {
        list.Clear();
        list.Add(new EventDelegate(callback));
    }
}
