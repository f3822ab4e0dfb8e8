using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The base of the skins of the common buttons. A skin belongs to one copy of its template and reports the clicks on it.
/// </summary>
public class BaseComButton : IResourceUnit, IDisposable
{
    public Action<SceneObject>? onClick;

    protected SceneObject? _sceneObject;
    protected ScriptViewSkin? _viewSkin;
    private ComButtonStyle? comButtonStyle;

    public BaseComButton(SceneObject viewObj)
    {
        (_sceneObject, _viewSkin) = (viewObj, viewObj.GetComponent<ScriptViewSkin>());
        viewObj.SetClick(OnButtonClick);
    }

    public virtual string id => _sceneObject!.Name;
    public bool ImmedDestroy { get; set; }
    public SceneObject? sceneObject => _sceneObject;

    public virtual void SetColorStyle(ComButtonColor color) { }

    public virtual void Dispose()
    {
        _sceneObject.SetClick(null);
        (_sceneObject, _viewSkin) = (null, null);
    }

    protected void Paint(ComButtonColor color, SpriteWidget? bg, params ReadOnlySpan<Label?> labels)
    {
        comButtonStyle ??= new ComButtonStyle();
        comButtonStyle.SetBgColor(color, bg);
        foreach (var label in labels) comButtonStyle.SetTextColor(color, label);
    }

    private void OnButtonClick(SceneObject clicked) => onClick?.Invoke(clicked);
}
