using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>
/// A part of a scene object that gives it a look or a behavior. Its calls (see <see cref="Hook"/>) are found by name:
/// a method <c>void OnFrame()</c> of any access runs every frame.
/// </summary>
public abstract class Component : EngineObject
{
    private readonly ComponentType _type;
    private Action?[]? _calls;
    private bool _enabled = true, _created;
    internal int ListedHooks;
    internal int OpenRoutines;

    protected Component() => _type = ComponentType.Of(GetType());

    public SceneObject SceneObject { get; internal set; } = null!;
    public Transform Transform => SceneObject.Transform;

    public override string Name { get => SceneObject is null ? "" : SceneObject.Name; set => SceneObject.Name = value; }

    /// <summary>Its own switch; its object has another.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (SceneObject is not null) UpdateRunning();
        }
    }

    /// <summary>Enabled, on an object that is active in the hierarchy.</summary>
    public bool IsRunning { get; private set; }

    internal bool HadFirstFrame { get; set; }

    /// <summary>Takes over what every component has, before it begins to live.</summary>
    internal virtual void TakeBasics(Component original) => _enabled = original._enabled;

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();
    public Component? GetComponent(Type type) => SceneObject.GetComponent(type);
    public T AddComponent<T>() where T : Component, new() => SceneObject.AddComponent<T>();
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentInParent<T>(includeInactive);
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentInChildren<T>(includeInactive);
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentsInChildren<T>(includeInactive);

    /// <summary>Starts a stepwise procedure on this component. Its first step runs inside this call.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);
    /// <summary>Starts a method of this component by name.</summary>
    public Routine StartRoutine(string method, object? argument = null) => Routines.Start(this, method, argument);
    public void StopRoutine(Routine? routine) => Routines.Stop(routine);
    public void StopRoutine(IEnumerator steps) => Routines.Stop(this, steps);
    public void StopRoutine(string method) => Routines.Stop(this, method);
    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Calls a method of this component by name after some seconds of game time, and again at each interval above 0.</summary>
    public void CallLater(string method, float delay, float interval = 0) => DelayedCalls.Add(this, method, delay, interval);
    public void CancelCalls(string? method = null) => DelayedCalls.Cancel(this, method);
    public bool IsCallWaiting(string method) => DelayedCalls.IsWaiting(this, method);

    internal bool Has(Hook hook) => _type.Has(hook);

    /// <summary>Runs one of its calls, if it has it. An exception is logged and ends that call only.</summary>
    internal void Call(Hook hook)
    {
        if (!_type.Has(hook)) return;
        try
        {
            Bound(hook)();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    internal void Call(Hook hook, object argument)
    {
        try
        {
            _type[hook]?.Invoke(this, BindingFlags.DoNotWrapExceptions, null, [argument], null);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this);
        }
    }

    /// <summary>The call as a delegate, made once: pooled objects come and go without garbage.</summary>
    internal Action Bound(Hook hook) =>
        (_calls ??= new Action?[ComponentType.HookCount])[(int)hook] ??= _type[hook]!.CreateDelegate<Action>(this);

    /// <summary>Brings its calls in line with whether its object is active and it is enabled.</summary>
    internal void UpdateRunning()
    {
        if (IsDoomed) return;
        bool objectActive = SceneObject.ActiveInHierarchy;
        if (objectActive && !_created)
        {
            _created = true;
            OnCreating();
            Call(Hook.Created);
            if (IsDoomed) return;
            objectActive = SceneObject.ActiveInHierarchy;
        }
        if (!objectActive) Routines.StopAll(this);
        bool running = objectActive && _enabled;
        if (running == IsRunning) return;
        IsRunning = running;
        if (running)
        {
            OnActivating();
            Call(Hook.Activated);
            if (IsRunning) GameLoop.Add(this);
        }
        else
        {
            GameLoop.Remove(this);
            Call(Hook.Deactivated);
            OnDeactivating();
        }
    }

    /// <summary>For the engine's own components: the same moments as the named calls, without looking for names.</summary>
    private protected virtual void OnCreating() { }
    private protected virtual void OnActivating() { }
    internal virtual void OnStarting() { }
    private protected virtual void OnDeactivating() { }
    /// <summary>Its object, or one above it, hangs under another parent now.</summary>
    internal virtual void OnParentChanged() { }

    private protected override void OnDestroying()
    {
        SceneObject.Remove(this);
        End();
    }

    /// <summary>Its last calls, whether it goes alone or with its object.</summary>
    internal void End()
    {
        IsDoomed = true;
        if (IsRunning)
        {
            IsRunning = false;
            GameLoop.Remove(this);
            Call(Hook.Deactivated);
            OnDeactivating();
        }
        if (_created) Call(Hook.ObjectDestroyed);
        Routines.StopAll(this);
        DelayedCalls.Cancel(this, null);
    }
}
