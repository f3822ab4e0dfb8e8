using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>
/// A part of a scene object that adds a look or a behavior. The engine finds its callbacks by name (see <see cref="Hook"/>): a
/// method <c>void OnFrame()</c>, whatever its access, runs in every frame.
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

    /// <summary>Whether the component is switched on. Its object has a switch of its own.</summary>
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

    /// <summary>Whether the component is enabled and its object is active in the hierarchy.</summary>
    public bool IsRunning { get; private set; }

    internal bool HadFirstFrame { get; set; }

    /// <summary>Copies the state that all components share, before OnCreated runs.</summary>
    internal virtual void TakeBasics(Component original) => _enabled = original._enabled;

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();
    public Component? GetComponent(Type type) => SceneObject.GetComponent(type);
    public T AddComponent<T>() where T : Component, new() => SceneObject.AddComponent<T>();
    public T? GetComponentInParent<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentInParent<T>(includeInactive);
    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentInChildren<T>(includeInactive);
    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetComponentsInChildren<T>(includeInactive);

    /// <summary>Starts a routine on this component. The routine's first step runs within this call.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);
    /// <summary>Starts a method of this component, found by name, as a routine.</summary>
    public Routine StartRoutine(string method, object? argument = null) => Routines.Start(this, method, argument);
    public void StopRoutine(Routine? routine) => Routines.Stop(routine);
    public void StopRoutine(IEnumerator steps) => Routines.Stop(this, steps);
    public void StopRoutine(string method) => Routines.Stop(this, method);
    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>
    /// Calls a method of this component by name after some seconds of game time; with an interval above 0, again and again.
    /// </summary>
    public void CallLater(string method, float delay, float interval = 0) => DelayedCalls.Add(this, method, delay, interval);
    public void CancelCalls(string? method = null) => DelayedCalls.Cancel(this, method);
    public bool IsCallWaiting(string method) => DelayedCalls.IsWaiting(this, method);

    internal bool Has(Hook hook) => _type.Has(hook);

    /// <summary>Runs a callback if the component has it. An exception is logged and ends that callback only.</summary>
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

    /// <summary>
    /// A callback as a delegate, which is created only once, since pooled objects are switched on and off all the time.
    /// </summary>
    internal Action Bound(Hook hook) =>
        (_calls ??= new Action?[ComponentType.HookCount])[(int)hook] ??= _type[hook]!.CreateDelegate<Action>(this);

    /// <summary>Runs OnActivated or OnDeactivated when the component has begun or ceased to run.</summary>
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

    /// <summary>The same callbacks for the engine's own components, which are called without a search by name.</summary>
    private protected virtual void OnCreating() { }
    private protected virtual void OnActivating() { }
    internal virtual void OnStarting() { }
    private protected virtual void OnDeactivating() { }
    /// <summary>Called when the object, or one of its parents, was moved to another parent.</summary>
    internal virtual void OnParentChanged() { }

    private protected override void OnDestroying()
    {
        SceneObject.Remove(this);
        End();
    }

    /// <summary>Runs the last callbacks, whether the component is destroyed alone or with its object.</summary>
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
