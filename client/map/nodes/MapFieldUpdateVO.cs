using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>
/// A map object that tells its views which of its fields changed. The changes of all objects are gathered and delivered on
/// the timer's next tick, each field name once.
/// </summary>
public partial class MapFieldUpdateVO : MapElement, IDisposable
{
    // A push from the server may change a thousand plots at once, so the lists of names are used again.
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

    /// <summary>A change that nobody listens to is not recorded.</summary>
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

    // Each stores a value that differs, schedules the change and returns true.
    public bool SetBoolAndAddChange(bool value, ref bool stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetIntAndAddChange(int value, ref int stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetLongAndAddChange(long value, ref long stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetByteAndAddChange(byte value, ref byte stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetShortAndAddChange(short value, ref short stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetFloatAndAddChange(float value, ref float stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetDoubleAndAddChange(double value, ref double stored, string name) => value != stored && Change(value, out stored, name);
    public bool SetStringAndAddChange(string? value, ref string? stored, string name) => value != stored && Change(value, out stored, name);

    /// <summary>Delivers the gathered changes. What a handler changes meanwhile is delivered by the next pass.</summary>
    public static void NotifyChanged()
    {
        if (_isPassing) return;
        _cachedHandle.Cancel();
        int count = _cachedChangeInstanceList.Count;
        if (count == 0) return;
        Number(count, pending: false);
        _isPassing = true;
        try
        {
            for (int i = 0; i < count && _isPassing; i++)
            {
                if (_cachedChangeInstanceList[i] is not { } changed) continue;
                foreach (string name in _cachedChangeFieldList[i]!) changed._onFieldChangedHandler?.Invoke(name);
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }

        // A handler may have dropped the whole batch.
        if (!_isPassing) return;
        _isPassing = false;
        for (int i = 0; i < count; i++) Release(i);
        _cachedChangeInstanceList.RemoveRange(0, count);
        _cachedChangeFieldList.RemoveRange(0, count);
        Number(_cachedChangeFieldList.Count, pending: true);
    }

    /// <summary>Drops the pending changes of every object, and the handlers of this one.</summary>
    public void Clear()
    {
        ResetStatic();
        _onFieldChangedHandler = null;
    }

    /// <summary>Drops the handlers and the pending changes of this object.</summary>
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

    private bool Change<T>(T value, out T stored, string name)
    {
        stored = value;
        ScheduleChange(name);
        return true;
    }

    // Tells the objects of the first slots which slot is theirs, or that they have none.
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
