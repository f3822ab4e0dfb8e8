using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>All running components that have one kind of call, in the order they were made.</summary>
/// <param name="hooks">The call, under each of its names.</param>
internal sealed class HookList(params Hook[] hooks)
{
    private readonly int _bit = 1 << (int)hooks[0];
    private readonly List<(Component Component, Action Call)> _joining = [];

    // Two lists side by side, so that a run reads only the calls.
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

    /// <summary>It stays in the list, unheard, until the next run: pooled objects often come back before.</summary>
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

    // Thousands of components are called here in every frame. Whether one still runs is only looked at when some have
    // left since the run began; a loop outside of the handler keeps its count in a register.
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
