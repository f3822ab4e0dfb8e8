using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>All running components that have one kind of call, in the order they were made.</summary>
internal sealed class HookList(Hook hook)
{
    private readonly int _bit = 1 << (int)hook;
    private readonly List<(Component Component, Action Call)> _entries = [], _joining = [];
    private bool _someLeft;

    public void Add(Component component)
    {
        if (!component.Has(hook) || (component.ListedHooks & _bit) != 0) return;
        component.ListedHooks |= _bit;
        _joining.Add((component, component.Bound(hook)));
    }

    /// <summary>It stays in the list, unheard, until the next run: pooled objects often come back before.</summary>
    public void Remove(Component component) => _someLeft |= (component.ListedHooks & _bit) != 0;

    // Thousands of components are called here in every frame: one list of ready delegates, one handler around them all.
    public void Run()
    {
        Settle();
        var entries = CollectionsMarshal.AsSpan(_entries);
        for (int i = 0; i < entries.Length; i++)
        {
            try
            {
                for (; i < entries.Length; i++)
                    if (entries[i].Component.IsRunning) entries[i].Call();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, entries[i].Component);
            }
        }
    }

    public void Clear()
    {
        _entries.Clear();
        _joining.Clear();
    }

    private void Settle()
    {
        if (_joining.Count > 0)
        {
            _entries.AddRange(_joining);
            _joining.Clear();
            if (!IsSorted()) _entries.Sort(static (a, b) => a.Component.Id.CompareTo(b.Component.Id));
        }
        if (_someLeft)
        {
            _someLeft = false;
            _entries.RemoveAll(entry =>
            {
                if (entry.Component.IsRunning) return false;
                entry.Component.ListedHooks &= ~_bit;
                return true;
            });
        }
    }

    private bool IsSorted()
    {
        for (int i = 1; i < _entries.Count; i++)
            if (_entries[i - 1].Component.Id > _entries[i].Component.Id) return false;
        return true;
    }
}
