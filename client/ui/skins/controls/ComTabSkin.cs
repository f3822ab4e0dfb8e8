/*
 * Shows one of two sprite and label pairs, depending on Select, and reports clicks through
 * onClick. The tab does not select itself when clicked; its owner has to set Select.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A tab with one sprite and label for the selected state, and another pair for the normal state.</summary>
public class ComTabSkin : BaseScriptView
{
    public readonly SpriteWidget? selectSprite, normalSprite;
    public readonly Label? selectLabel, normalLabel;
    public Action<SceneObject>? onClick;

    public ComTabSkin(SceneObject viewObj) : base(viewObj)
    {
        (selectSprite, normalSprite) = (viewObj.Part<SpriteWidget>("selectSprite", 0), viewObj.Part<SpriteWidget>("normalSprite", 1));
        (selectLabel, normalLabel) = (viewObj.Part<Label>("selectLabel", 2), viewObj.Part<Label>("normalLabel", 3));
        viewObj.SetClick(clicked => onClick?.Invoke(clicked));
    }

    public virtual string Text
    {
        // Both labels must exist here, whereas Select skips missing parts. The hidden label gets
        // the text too, so switching the state needs no new text.
        set => selectLabel!.text = normalLabel!.text = value;
    }

    public virtual bool Select
    {
        set
        {
            normalSprite.SetActive(!value);
            normalLabel.SetActive(!value);
            selectSprite.SetActive(value);
            selectLabel.SetActive(value);
        }
    }

    public override void Dispose()
    {
        // This must come before base.Dispose, which sets _sceneObject to null; SetClick would then
        // do nothing and the handler would stay on the template.
        _sceneObject.SetClick(null);
        base.Dispose();
    }
}
