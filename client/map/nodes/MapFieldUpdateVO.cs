using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>
/// A map object that notifies its views of changed fields. The changes of all objects are collected and reported at the timer's
/// next tick, with each field name only once.
/// </summary>
public partial class MapFieldUpdateVO : MapElement, IDisposable
{
    // The lists of names are reused, since a message from the server may change a thousand plots at once.
    private static readonly List<MapFieldUpdateVO?> _cachedChangeInstanceList = [];
    private static readonly List<List<string>?> _cachedChangeFieldList = [];
    private static readonly Stack<List<string>> _fieldListPool = new(50);
    private static readonly TimerHandle _cachedHandle = new();
    private static bool _isPassing;

    private Action<string>? _onFieldChangedHandler;
    private int _notifyIdx = -1;

    public event Action<string> onFieldChanged
    {
        add => _onFieldChangedHandler += value;
        remove => _onFieldChangedHandler -= value;
    }

    public void AddChange(string fieldName) => ScheduleChange(fieldName);

    /// <summary>Records a change. Without any handlers, nothing is recorded.</summary>
    public void ScheduleChange(string fieldName)
    {
        if (_onFieldChangedHandler == null) return;
        if (_notifyIdx < 0)
        {
            _notifyIdx = _cachedChangeInstanceList.Count;
            _cachedChangeInstanceList.Add(this);
            _cachedChangeFieldList.Add(_fieldListPool.TryPop(out var spare) ? spare : []);
        }

        var names = _cachedChangeFieldList[_notifyIdx]!;
        if (!names.Contains(fieldName)) names.Add(fieldName);
        if (!_cachedHandle.IsActive) Timers.Start(NotifyChanged, handle: _cachedHandle);
    }

    // These methods store a value, schedule the change and return true if the value is different.
    public bool SetBoolAndAddChange(bool value, ref bool stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetIntAndAddChange(int value, ref int stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetLongAndAddChange(long value, ref long stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetByteAndAddChange(byte value, ref byte stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetShortAndAddChange(short value, ref short stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetFloatAndAddChange(float value, ref float stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetDoubleAndAddChange(double value, ref double stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetStringAndAddChange(string? value, ref string? stored, string name) => value != stored && Change(value, out stored, name);

    /// <summary>Reports the collected changes. Changes that a handler makes meanwhile are reported at the next tick.</summary>
    public static void NotifyChanged()
    {
        if (_isPassing) return;
        _cachedHandle.Cancel();
        int count = _cachedChangeInstanceList.Count;
        if (count == 0) return;
        Number(count, pending: false);
        _isPassing = true;
        for (int i = 0; i < count && _isPassing; i++)
        {
            if (_cachedChangeInstanceList[i] is not { } changed) continue;
            foreach (string name in _cachedChangeFieldList[i]!) changed.Notify(name);
        }

        // A handler may have cleared all changes.
        if (!_isPassing) return;
        _isPassing = false;
        for (int i = 0; i < count; i++) Release(i);
        _cachedChangeInstanceList.RemoveRange(0, count);
        _cachedChangeFieldList.RemoveRange(0, count);
        Number(_cachedChangeFieldList.Count, pending: true);
    }

    /// <summary>Removes the pending changes of all objects, and the handlers of this object.</summary>
    public void Clear()
    {
        ResetStatic();
        _onFieldChangedHandler = null;
    }

    /// <summary>Removes the handlers and the pending changes of this object.</summary>
    public virtual void ClearFieldChange()
    {
        _onFieldChangedHandler = null;
        if (_notifyIdx < 0) return;
        Release(_notifyIdx);
        _notifyIdx = -1;
    }

    public virtual void DoDispose()
    {
    }

    public override void OnRecycle() => Dispose();

    public void Dispose()
    {
        ClearFieldChange();
        ClearProperty();
        DoDispose();
    }

    public static void ResetStatic()
    {
        Number(_cachedChangeInstanceList.Count, pending: false);
        _cachedChangeInstanceList.Clear();
        _cachedChangeFieldList.Clear();
        _fieldListPool.Clear();
        _cachedHandle.Cancel();
        _isPassing = false;
    }

    // An exception in one handler must not prevent the others from being notified.
    private void Notify(string name)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(_onFieldChangedHandler))
        {
            try
            {
                handler(name);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    private bool Change<T>(T value, out T stored, string name)
    {
        stored = value;
        ScheduleChange(name);
        return true;
    }

    // Updates the slot numbers that are stored in the objects of the first slots.
    private static void Number(int count, bool pending)
    {
        for (int i = 0; i < count; i++)
            if (_cachedChangeInstanceList[i] is { } changed) changed._notifyIdx = pending ? i : -1;
    }

    private static void Release(int slot)
    {
        if (_cachedChangeFieldList[slot] is not { } names) return;
        names.Clear();
        _fieldListPool.Push(names);
        _cachedChangeFieldList[slot] = null;
        _cachedChangeInstanceList[slot] = null;
    }
}
