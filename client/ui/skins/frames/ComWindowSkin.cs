/*
 * Connects the close button to a replaceable callback until Dispose detaches it.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A window's frame with its title and close button.</summary>
public class ComWindowSkin : BaseScriptView
{
    public readonly Label? title;
    public readonly SceneObject? close;
    public Action<SceneObject>? onClose;

    public ComWindowSkin(SceneObject viewObj) : base(viewObj)
    {
        (title, close) = (viewObj.Part<Label>("title", 0), viewObj.Part<SceneObject>("close", 1));
        // The lambda reads onClose at each click, so a callback assigned later still works and a
        // null one is ignored.
        close.SetClick(clicked => onClose?.Invoke(clicked));
    }

    public void SetTitle(string text) => title.Show(text);

    public override void Dispose()
    {
        close.SetClick(null);
        onClose = null;
        base.Dispose();
    }
}
