/*
 * Shows battle tips and centered texts, reusing one label for each kind. Tips are driven by
 * events: PromptShowTip ends the running tip and calls ShowTip, while CloseTip stops it early.
 * ShowText has no event here; its caller passes a PromptUnit and is told through its callback when
 * the text is gone. OnCreated has to run before the first tip, since it stores the tip's object
 * and height.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>Shows short tips above the battle.</summary>
public class ZCommonPromptLayer : ZComponentBase
{
    public enum ScreenFadeType
    {
        WHITE_FADE = 0,
        CURTAIN_FADE = 1,
        M3_BG = 2,
        FESTIVAL_CHANGE = 3,
        COUNT = 4,
    }

    [Authored]
    public class ScreenFadeConfig
    {
        public ScreenFadeType type;
        public SceneObject? dialog;
        public AnimationClip? fadeIn, fadeOut;
        public string sound = "";
    }

    public class PromptUnit
    {
        public delegate void Callback(string text);

        public string text = "";
        public Callback? callback;
    }

    private const string TipTween = "ShowTip";

    public ScreenFadeConfig[] screenFadeCfgs = [];
    public CanvasText promptLabel = null!;
    public Transform tip = null!;
    public CanvasText promptTipLabel = null!;
    public ZFlyResIcon? coinFlyTemplate, gemFlyTemplate, itemFlyTemplate, beatyFlyTemplate, ticketFlyTemplate, halloweenCurrencyFlyTemplate;

    private SceneObject tipGo = null!;
    /// <summary>
    /// The local height of the tip at creation. ShowTip puts the tip back there each time, whatever
    /// position the last animation left.
    /// </summary>
    private float tipHeight;
    private bool _hasScreenFade;

    /// <summary>Shows a tip for a few seconds. It replaces the previous one.</summary>
    public void ShowTip(string text)
    {
        const float secondsToRead = 1.5f, secondsToClose = 1;
        if (text == "") return;
        GetEventComp().Send(PlaySound.Create("ui_tips", 1, null, false));
        AudioFacade.PlayAudioByMetaMusicName("ui_tips");
        promptTipLabel.Text = text;
        tip.LocalRotation = Quaternion.Identity;
        tip.LocalScale = Vector3.One;
        tip.LocalPosition = new Vector3(0, tipHeight, 0);
        tipGo.SetActive(true);
        // The closing clip starts after 1.5 seconds and the tip is deactivated after 2.5. The id
        // lets the event listeners stop this sequence.
        Tweens.Sequence().WithId(TipTween).WithLink(this)
            .AppendCallback(() => this.PlayObjectAnimation(SceneObject, "form_tips_open", null))
            .AppendInterval(secondsToRead)
            .AppendCallback(() => this.PlayObjectAnimation(SceneObject, "form_tips_close", null))
            .AppendInterval(secondsToClose)
            .OnComplete(() => tipGo.SetActive(false));
    }

    /// <summary>Shows a growing text in the center.</summary>
    public void ShowText(PromptUnit promptUnit)
    {
        promptLabel.Text = promptUnit.text;
        var place = promptLabel.Transform;
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = new Vector3(0.5f);
        promptLabel.SceneObject.SetActive(true);
        // The scale goes from 0.5 to 1.2 in 0.3 seconds, then settles at 1 in 0.1; with the pause,
        // the text stays for 2 seconds.
        Tweens.Sequence().WithLink(promptLabel)
            .Append(place.TweenScale(1.2f, 0.3f))
            .Append(place.TweenScale(1, 0.1f))
            .AppendInterval(1.6f)
            .OnComplete(() =>
            {
                // Hidden before the callback runs, so that a callback that calls ShowText again
                // leaves its new text visible.
                promptLabel.SceneObject.SetActive(false);
                promptUnit.callback?.Invoke(promptUnit.text);
            });
    }

    protected void OnCreated()
    {
        if (GetComponent<Canvas>() is { } canvas && canvas.WorldCamera == null) canvas.WorldCamera = ZUICamera.Instance.UICamera;
        tipGo = tip.SceneObject;
        tipGo.SetActive(false);
        tipHeight = tip.LocalPosition.Y;
        foreach (var template in (ZFlyResIcon?[])[coinFlyTemplate, gemFlyTemplate, itemFlyTemplate, beatyFlyTemplate,
            ticketFlyTemplate, halloweenCurrencyFlyTemplate])
            if (template != null) template.SceneObject.SetActive(false);

        var events = GetEventComp();
        events.Listen<PromptShowTip>(prompt =>
        {
            string text = prompt.text;
            // Without this, the sequence of the previous tip would go on and hide the new tip too
            // early. An empty text also ends the running tip, because ShowTip returns only
            // afterwards.
            Tweens.Kill(TipTween, complete: true);
            ShowTip(text);
        });
        events.Listen<CloseTip>(_ =>
        {
            // The sequence is stopped without being completed, so the tip has to be hidden here.
            Tweens.Kill(TipTween);
            tipGo.SetActive(false);
        });
        events.DefineProperty<ScreenFadeState>(() => ScreenFadeState.Create(_hasScreenFade));
    }
}
