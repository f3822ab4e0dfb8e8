using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>A window with a title. It closes by its close button or by a click outside.</summary>
internal sealed class WindowPopup : BaseGamePopupView
{
    private readonly BasePopupAnimation? _transition;

    /// <param name="transition">The animation for opening and closing; null for that of the game's windows.</param>
    public WindowPopup(string title, int height, BasePopupAnimation? transition = null)
        : base(EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/Parts/Window")!), null)
    {
        _transition = transition;
        ((Label)_viewSkin!.GetSingleProperty("title")!).text = title;
        Frame = (SpriteWidget)_gameObject!.Transform.Find("frame")!.GetComponent<Widget>()!;
        Frame.height = height;
        EventListener.Get(returnBtn!).onClick += _ => Close();
        onMaskClick = Close;
    }

    public SpriteWidget Frame { get; }
    public override BasePopupAnimation? popupAnimation => _transition ?? base.popupAnimation;

    /// <param name="seconds">The duration of the opening in seconds; 0 for the default.</param>
    /// <param name="stays">The time in seconds after which the window closes by itself; 0 for never.</param>
    public WindowPopup Open(float seconds = 0, float stays = 0)
    {
        var told = new Dictionary<uint, object?>();
        if (seconds > 0) told[InterfaceStage.Animated] = new PopupAnimationDTO(seconds);
        if (stays > 0) told[InterfaceStage.Timed] = stays;
        const uint modes = InterfaceStage.Masked | InterfaceStage.Animated | InterfaceStage.Timed;
        PopupFacade.instance!.AddPopup(this, modes, PopupQueueMode.NoQueue, told);
        return this;
    }

    public void Close()
    {
        if (PopupFacade.instance!.HasPopup(this, false)) PopupFacade.instance.RemovePopup(this, false);
    }

    public override void DoAfterExit() => Dispose();

    public Label Say(string text, float y, int size = 36)
    {
        var label = InterfaceStage.Part("Caption", Frame.Transform, 0, y, text).GetComponent<Label>()!;
        (label.fontSize, label.effectStyle) = (size, LabelEffect.None);
        label.SetDimensions(760, 200);
        return label;
    }
}
