using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows the game's additions to widgets: masks, sprites and particles between widgets, small buttons, and space for a notch.
/// </summary>
public sealed class AdditionsScene : VisualScene
{
    private SampleStage _stage = null!;

    public override string About => "masks, sprites and sparks among widgets, small buttons, stars that fade in step, and room for a notch";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }, 1.3f),
        new("at work", () =>
        {
            _stage.Find<EasyWidgetDepthHelper>("deep").Depth = 6;
            _stage.Find<LabelSpriteComponent>("pair").interactive = false;
            _stage.Find<CheckBox>("check").selected = true;
            _stage.Find<Transform>("pulses/late").SceneObject.SetActive(true);
            _stage.Find<TweenProgress>("fill").PlayForward();
        }, 1.2f),
        new("with a notch and a bar", ShowNotch),
    ];

    public override void Build()
    {
        _stage = new SampleStage();
        _stage.Turn("SampleAdditions");
        _stage.Page.GetComponent<Widget>()!.SetAnchor(InterfaceStage.Screen.SceneObject, 0, 0, 0, 0);

        var old = _stage.Find<UIStringBuilderNoWrapLabel>("old");
        old.UpgradeFrom265();
        old.SetIntNumber(420, 5).AppendString(" as before").ApplyTextChange();

        var row = _stage.Find<LabelSpriteCentering>("row");
        BehaviourEventListener.Get(_stage.Find<Transform>("pulses/late").SceneObject).onActivated = _ =>
        {
            row.label!.text = "Three stars in step";
            row.Execute();
        };
        var cover = _stage.Find<Transform>("cover");
        var place = cover.LocalPosition;
        UIUpdateEventListener.Get(cover.SceneObject).updateEvent += () =>
            cover.LocalPosition = place + new Vector3(30 * MathF.Sin(2 * (float)Time.SinceStartup), 0, 0);
    }

    public override void Close() => SampleStage.Close();

    private void ShowNotch()
    {
        var skin = _stage.Page.GetComponent<AdvancedScriptViewSkin>()!;
        var manager = UIManager.instance!;
        (manager.SafeAreaTopOffset, manager.SafeAreaBottomOffset) = (skin.GetSingleIntProperty("notch"), skin.GetSingleIntProperty("bar"));
        manager.AdaptSafeAreaOffset();
        manager.SetSafeAreaTextureEnable(true);
        _stage.Find<UIWidgetSafeAreaTopAnchorAdapter>("frame").Execute();
        _stage.Find<UIWidgetSafeAreaBottomAnchorAdapter>("frame").Execute();
    }
}
