using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Something to be called when a control tells of an event: a method of a component by name, as templates wire it, or any
/// call that code adds.
/// </summary>
[Authored]
public sealed class EventDelegate
{
    public delegate void Callback();

    public Component? target;
    public string methodName = "";

    /// <summary>What a method that takes something is given: an object or component, or else the text.</summary>
    public EngineObject? argument;
    public string ArgumentText = "";

    /// <summary>It leaves its list when it is called.</summary>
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

    /// <summary>Calls all entries in their order. One that fails does not keep the others from being called.</summary>
    public static void Execute(List<EventDelegate>? list)
    {
        if (list == null) return;
        foreach (var entry in list.ToArray())
        {
            // An earlier one may have taken it out.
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

    /// <summary>Adds a call, unless the list has it already.</summary>
    public static EventDelegate Add(List<EventDelegate> list, Callback callback, bool once = false)
    {
        if (list.Find(entry => entry._callback == callback) is { } known) return known;
        var added = new EventDelegate(callback, once);
        list.Add(added);
        return added;
    }

    public static bool Remove(List<EventDelegate> list, Callback callback) => list.RemoveAll(entry => entry._callback == callback) > 0;

    /// <summary>Puts one call in place of all that the list has.</summary>
    public static void Set(List<EventDelegate> list, Callback callback)
    {
        list.Clear();
        list.Add(new EventDelegate(callback));
    }
}
