/*
 * Ties a popup's loaded object to its skin component and gives it an id, lifecycle events and
 * routines. The constructor that takes an object fills these in, while the one without parameters
 * leaves the object and skin null. Each lifecycle method raises its event and then calls its Do
 * method, the hook for subclasses. Dispose unloads the object and drops the skin, so routines must
 * not be started or stopped afterwards.
 */
using System;
using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A popup made of a template and its skin. The popups of the scripts derive from it.</summary>
public class AbstractPopupView : IPopupView
{
    private static int _popupIdCounter;

    protected SceneObject? _gameObject;
    protected Panel? _mainPanel;
    protected Panel[]? _panels;
    protected ScriptViewSkin? _viewSkin;
    private Action? _beforeEnter, _afterEnter, _beforeExit, _afterExit;

    public AbstractPopupView()
    {
    }

    public AbstractPopupView(SceneObject viewObj)
    {
        _gameObject = viewObj;
        _viewSkin = viewObj.GetComponent<ScriptViewSkin>();
        // The counter is raised before use, so the first id is 1, and 0 is left to views made
        // without an object.
        popupId = ++_popupIdCounter;
        popupName = _viewSkin!.SceneObject.Name;
    }

    public event Action beforeEnter { add => _beforeEnter += value; remove => _beforeEnter -= value; }
    public event Action afterEnter { add => _afterEnter += value; remove => _afterEnter -= value; }
    public event Action beforeExit { add => _beforeExit += value; remove => _beforeExit -= value; }
    public event Action afterExit { add => _afterExit += value; remove => _afterExit -= value; }

    public Action? onMaskClick { get; set; }
    public int popupId { get; set; }
    public string popupName { get; set; } = "";
    public bool maskInteractive { get; set; } = true;
    public SceneObject? gameObject => _gameObject;
    /// <summary>
    /// A found panel is kept; while none is found, or after the skin is gone, the result is null
    /// and the next access looks again.
    /// </summary>
    public Panel? mainPanel => _mainPanel != null ? _mainPanel : _mainPanel = _viewSkin?.GetComponent<Panel>();
    /// <summary>
    /// The array is built once, on first access, so panels added later are not in it.
    /// </summary>
    public Panel[] panels => _panels ??= [.. _viewSkin!.GetComponentsInChildren<Panel>(includeInactive: true)];
    public virtual BasePopupAnimation? popupAnimation => null;

    public static void ResetStatic() => _popupIdCounter = 0;

    // The popup's routines run while its template is active.
    public Routine StartRoutine(IEnumerator steps) => _viewSkin!.StartRoutine(steps);
    public Routine StartRoutine(string methodName) => _viewSkin!.StartRoutine(methodName);
    public Routine StartRoutine(string methodName, object? value) => _viewSkin!.StartRoutine(methodName, value);
    public Routine StartRoutineAuto(IEnumerator steps) => _viewSkin!.StartRoutine(steps);
    public void StopRoutine(string methodName) => _viewSkin!.StopRoutine(methodName);
    public void StopRoutine(IEnumerator steps) => _viewSkin!.StopRoutine(steps);
    public void StopRoutine(Routine routine) => _viewSkin!.StopRoutine(routine);
    public void StopAllRoutines() => _viewSkin!.StopAllRoutines();

    public virtual void Dispose()
    {
        // Makes a second call harmless, since the first one clears the object.
        if (_gameObject == null) return;
        ResourceFacade.instance.Unload(_gameObject);
        (_viewSkin, _gameObject) = (null, null);
    }

    /// <summary>
    /// An override must call this base method, or neither the subscribers nor DoBeforeEnter will
    /// run.
    /// </summary>
    public virtual void BeforeEnter()
    {
        _beforeEnter?.Invoke();
        DoBeforeEnter();
    }

    public void AfterEnter()
    {
        _afterEnter?.Invoke();
        DoAfterEnter();
    }

    public virtual void BeforeExit()
    {
        _beforeExit?.Invoke();
        DoBeforeExit();
    }

    public void AfterExit()
    {
        _afterExit?.Invoke();
        DoAfterExit();
    }

    public virtual void DoBeforeEnter()
    {
    }

    public virtual void DoAfterEnter()
    {
    }

    public virtual void DoBeforeExit()
    {
    }

    public virtual void DoAfterExit()
    {
    }
}
