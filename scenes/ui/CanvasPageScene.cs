using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Tessary.UiEx;

namespace Cinderhold.Scenes;

/// <summary>Shows a page of canvas elements with a skin, including all kinds of buttons and tweens for a canvas.</summary>
public sealed class CanvasPageScene : VisualScene
{
    private BehaviourSkin _skin = null!;
    private int _clicks;

    public override string About => "buttons that count, press with another or are switched off, a knob to drag, and every tween of a canvas";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("clicked", () =>
        {
            _skin.GetComponentInBehaviourSkin<GameButton>("count")!.ExecuteClickEvent();
            _skin.GetComponentInBehaviourSkin<GameButton>("off")!.SetButtonEnable(true);
            _skin.GetComponentInBehaviourSkin<UIButton>("both")!.OnClickVirtual();
        }, 0.6f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        new SceneObject("timer").AddComponent<RunTimer>();
        GameButton.disMaterial = new Material("Engine/Sprite") { Color = new Color(0.5f, 0.5f, 0.5f) };
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.IsMain = true;
        camera.Orthographic = true;
        camera.OrthographicSize = 5;
        camera.BackgroundColor = UiKit.Night;
        _skin = ResourceFacade.instance.LoadTemplate("Samples/SampleCanvas", false)!.GetComponent<BehaviourSkin>()!;
        foreach (var part in _skin.needChgList!)
            if (part.type != null) part.SetComponentValue();

        var (count, clock) = (_skin.GetComponentInBehaviourSkin<CanvasText>("countText")!, _skin.GetComponentInBehaviourSkin<CanvasText>("clock")!);
        _skin.GetComponentInBehaviourSkin<GameButton>("count")!.onEnableClick.AddListener(() => count.Text = $"{++_clicks} clicks");
        _skin.OnUpdateEvent += () => clock.Text = $"{Time.SinceStartup:0.0} s";
        var pressed = _skin.GetComponentInBehaviourSkin<CanvasText>("bothText")!;
        _skin.GetComponentInBehaviourSkin<UIButton>("both")!.SetClick(_ => pressed.Text = "Pressed");

        var slide = _skin.GetComponentInBehaviourSkin<EventTriggerListener>("slide")!;
        slide.onDraging = (area, pointer) =>
        {
            if (((RectTransform)area.Transform).PointAt(pointer.Position, camera) is { } point)
                ((RectTransform)area.Transform.GetChild(0)).AnchoredPosition = new Vector2(point.X, 0);
        };
    }

    public override void Close()
    {
        GameButton.ResetStatic();
        RunTimer.ResetStatic();
        GameAssets.Forget();
    }
}
