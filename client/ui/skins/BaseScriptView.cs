using System;
using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of views, which display themselves in a template and access its parts through the skin. A view can be moved to another
/// template, as the rows of a long list are.
/// </summary>
public class BaseScriptView : IResourceUnit, IDisposable
{
    protected SceneObject? _sceneObject;
    protected ScriptViewSkin? _viewSkin;
    protected bool immedDestroy;

    public BaseScriptView()
    {
    }

    public BaseScriptView(SceneObject viewObj) => Replace(viewObj);

    public virtual string id => _sceneObject!.Name;
    public virtual SceneObject? sceneObject => _sceneObject;
    public bool enabled { get => _viewSkin!.Enabled; set => _viewSkin!.Enabled = value; }
    public bool ImmedDestroy { get => immedDestroy; set => immedDestroy = value; }

    /// <summary>Moves the view to another template.</summary>
    public virtual void Replace(SceneObject viewObj) => SetObjectAndViewSkin(viewObj);

    public void SetObjectAndViewSkin(SceneObject viewObj)
    {
        _sceneObject = viewObj;
        _viewSkin = viewObj == null ? null : viewObj.GetComponent<ScriptViewSkin>();
        if (_viewSkin != null) _viewSkin.bindData = this;
    }

    // The view's routines run while its template is active.
    public Routine StartRoutine(IEnumerator steps) => _viewSkin!.StartRoutine(steps);
    public Routine StartRoutine(string methodName) => _viewSkin!.StartRoutine(methodName);
    public Routine StartRoutine(string methodName, object? value) => _viewSkin!.StartRoutine(methodName, value);
    public Routine StartRoutineAuto(IEnumerator steps) => _viewSkin!.StartRoutine(steps);
    public void StopRoutine(string methodName) => _viewSkin!.StopRoutine(methodName);
    public void StopRoutine(IEnumerator steps) => _viewSkin!.StopRoutine(steps);
    public void StopRoutine(Routine routine) => _viewSkin!.StopRoutine(routine);
    public void StopAllRoutines() => _viewSkin!.StopAllRoutines();

    /// <summary>Releases the template without destroying it.</summary>
    public virtual void Dispose()
    {
        _sceneObject = null;
        _viewSkin = null;
    }
}
