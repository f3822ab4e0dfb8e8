using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The base of the title bars that have a back and an info button.</summary>
public abstract class ComTitleSkin : BaseScriptView
{
    public readonly SceneObject? back, info;
    public Action? onBack, onInfo;

    protected ComTitleSkin(SceneObject viewObj, int backHint, int infoHint) : base(viewObj)
    {
        (back, info) = (viewObj.Part<SceneObject>("back", backHint), viewObj.Part<SceneObject>("info", infoHint));
        back.SetClick(_ => onBack?.Invoke());
        info.SetClick(_ => onInfo?.Invoke());
    }

    public override void Dispose()
    {
        back.SetClick(null);
        info.SetClick(null);
        onBack = onInfo = null;
        base.Dispose();
    }
}
