using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>All running components that have a certain callback, in the order of their creation.</summary>
/// <param name="hooks">The callback, under each of its names.</param>
internal sealed class HookList(params Hook[] hooks)
{
    private readonly int _bit = 1 << (int)hooks[0];
    private readonly List<(Component Component, Action Call)> _joining = [];

    // Two parallel lists, so that running the callbacks reads only the delegates.
    private readonly List<Component> _components = [];
    private readonly List<Action> _calls = [];
    private bool _someLeft;
    private int _at;

    public void Add(Component component)
    {
        if ((component.ListedHooks & _bit) != 0) return;
        foreach (var hook in hooks)
        {
            if (!component.Has(hook)) continue;
            component.ListedHooks |= _bit;
            _joining.Add((component, component.Bound(hook)));
        }
    }

    /// <summary>
    /// The component stays in the list, disabled, until the next run, since pooled objects are often enabled again before that.
    /// </summary>
    public void Remove(Component component) => _someLeft |= (component.ListedHooks & _bit) != 0;

    public void Run()
    {
        Settle();
        for (_at = 0; _at < _calls.Count; _at++)
        {
            try
            {
                CallFrom(_at);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, _components[_at]);
            }
        }
    }

    // Thousands of callbacks run here in every frame. Whether a component still runs is checked only after some were removed during
    // the run. The loop is outside of the exception handler, so that its counter stays in a register.
    private void CallFrom(int first)
    {
        var calls = CollectionsMarshal.AsSpan(_calls);
        for (int i = first; i < calls.Length; i++)
        {
            _at = i;
            if (!_someLeft || _components[i].IsRunning) calls[i]();
        }
    }

    public void Clear()
    {
        _components.Clear();
        _calls.Clear();
        _joining.Clear();
    }

    private void Settle()
    {
        if (_joining.Count > 0)
        {
            foreach (var (component, call) in _joining)
            {
                _components.Add(component);
                _calls.Add(call);
            }
            _joining.Clear();
            if (!IsSorted()) CollectionsMarshal.AsSpan(_components).Sort(CollectionsMarshal.AsSpan(_calls), static (a, b) => a.Id.CompareTo(b.Id));
        }
        if (!_someLeft) return;
        _someLeft = false;
        int kept = 0;
        for (int i = 0; i < _components.Count; i++)
        {
            if (_components[i].IsRunning) (_components[kept], _calls[kept++]) = (_components[i], _calls[i]);
            else _components[i].ListedHooks &= ~_bit;
        }
        _components.RemoveRange(kept, _components.Count - kept);
        _calls.RemoveRange(kept, _calls.Count - kept);
    }

    private bool IsSorted()
    {
        for (int i = 1; i < _components.Count; i++)
            if (_components[i - 1].Id > _components[i].Id) return false;
        return true;
    }
}
