using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>
/// Reacts to the arrivals of one emission. Pass <see cref="OnStepComplete"/>, <see cref="OnAllComplete"/> and
/// <see cref="OnStart"/> to the emission, and store the emission's handler in <see cref="animationHandler"/>.
/// </summary>
public class BaseAnimationDriver
{
    private static readonly List<BaseAnimationDriver> _allDrivers = [];

    private readonly List<BaseAnimationDriver>? _belongList;
    private bool _first = true, _firstStart = true;

    /// <param name="belongList">A list of the caller, which contains the driver while its emission runs.</param>
    public BaseAnimationDriver(List<BaseAnimationDriver>? belongList = null)
    {
        _belongList = belongList;
        _allDrivers.Add(this);
        belongList?.Add(this);
    }

    public BaseAnimationHandler? animationHandler { get; set; }

    public event Action<SceneObject>? onStepComplete;
    public event Action<object?, List<SceneObject>>? onAllComplete;
    public event Action<SceneObject>? onStart;

    public static void ResetStatic() => _allDrivers.Clear();
    public static void ClearAll() => ClearList(_allDrivers);

    /// <summary>Stops all drivers of a list. A stopped driver leaves the list, so the loop runs backwards.</summary>
    public static void ClearList(List<BaseAnimationDriver>? list)
    {
        if (list is not { Count: > 0 }) return;
        try
        {
            for (int i = list.Count - 1; i >= 0; i--)
                if (i < list.Count) list[i].Stop();
            list.Clear();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    public void OnStepComplete(SceneObject particle)
    {
        if (_first)
        {
            _first = false;
            DoFirstStepComplete(particle);
        }
        else DoOtherStepComplete(particle);
        onStepComplete?.Invoke(particle);
    }

    public void OnAllComplete(object? data, List<SceneObject> particles)
    {
        _allDrivers.Remove(this);
        _belongList?.Remove(this);
        DoAllComplete(particles);
        onAllComplete?.Invoke(data, particles);
    }

    /// <summary>Raises the event for the first object that starts, and not for the others.</summary>
    public void OnStart(SceneObject particle)
    {
        if (!_firstStart) return;
        _firstStart = false;
        DoFirstStepStart(particle);
        onStart?.Invoke(particle);
    }

    public virtual void Stop() => animationHandler?.Stop();

    protected virtual void DoFirstStepComplete(SceneObject particle) { }
    protected virtual void DoOtherStepComplete(SceneObject particle) { }
    protected virtual void DoAllComplete(List<SceneObject> particles) { }
    protected virtual void DoFirstStepStart(SceneObject particle) { }
}
