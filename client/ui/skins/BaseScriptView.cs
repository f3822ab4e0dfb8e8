using System;
using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Code that shows itself in a template, whose parts it finds through the skin. One view may move from template to
/// template, as the rows of a long list do.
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

    /// <summary>Shows itself in another template from now on.</summary>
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

    /// <summary>Lets go of the template without destroying it.</summary>
    public virtual void Dispose()
    {
        _sceneObject = null;
        _viewSkin = null;
    }
}
