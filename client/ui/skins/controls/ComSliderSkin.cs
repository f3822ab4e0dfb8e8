/*
 * Connects a slider and its two buttons to callbacks that the owner assigns. The handlers read the
 * callbacks when an event occurs, so these may be assigned or replaced after construction. The
 * buttons do not move the slider here; that is left to onAdd and onReduce.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A slider between a minus and a plus button.</summary>
public class ComSliderSkin : BaseScriptView
{
    public readonly SpriteWidget? bg;
    public readonly Slider? slider;
    public readonly SceneObject? addBtn, reduceBtn;
    public Action? onAdd, onReduce, onChange;

    public ComSliderSkin(SceneObject viewObj) : base(viewObj)
    {
        (bg, slider) = (viewObj.Part<SpriteWidget>("bg", 0), viewObj.Part<Slider>("slider", 1));
        (addBtn, reduceBtn) = (viewObj.Part<SceneObject>("addBtn", 2), viewObj.Part<SceneObject>("reduceBtn", 3));
        addBtn.SetClick(_ => onAdd?.Invoke());
        reduceBtn.SetClick(_ => onReduce?.Invoke());
        if (slider != null) EventDelegate.Add(slider.onChange, OnSliderChange);
    }

    public override void Dispose()
    {
        addBtn.SetClick(null);
        reduceBtn.SetClick(null);
        // The named method lets Remove find the entry that the constructor added; a new lambda
        // would not match it.
        if (slider != null) EventDelegate.Remove(slider.onChange, OnSliderChange);
        onAdd = onReduce = null;
        base.Dispose();
    }

    private void OnSliderChange() => onChange?.Invoke();
}
