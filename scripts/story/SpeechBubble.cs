using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// A speech bubble above an object of the map, of the interface or of the army's field. It is removed together with the object.
/// </summary>
public sealed class SpeechBubble : GameScreen
{
    private const float Margin = 16;

    private readonly Vector3 _offset;
    private readonly Widget _frame;

    public SpeechBubble(SceneObject speaker, TimelineDialogContext context) : base("UI/Story/SpeechBubble", UIManager.instance!.guideLayer!)
    {
        Speaker = speaker;
        _offset = context.offsetPos;
        _frame = Part<Widget>("frame");
        Part<Label>("words").text = Language.GetContent(context.dialogContent) ?? "";
        Root.Transform.LocalScale = new Vector3(0.6f);
        Root.Transform.TweenScale(1f, 0.2f).WithEase(Ease.OutBack).WithLink(Root);
        Follow();
        EveryFrame(Follow);
    }

    public SceneObject Speaker { get; }

    private static Camera? CameraOf(SceneObject seen)
    {
        var ui = UIManager.instance!.uiCamera;
        if ((ui.CullingMask & 1 << seen.Layer) != 0) return ui;
        return seen.Transform.Root.GetComponentInChildren<Camera>() ?? UIManager.instance.mainCamera;
    }

    private void Follow()
    {
        if (Speaker == null || CameraOf(Speaker) is not { } camera)
        {
            Close();
            return;
        }
        var screen = camera.WorldToScreen(Speaker.Transform.TransformPoint(_offset));
        var place = Root.Transform.Parent!.InverseTransformPoint(UIManager.instance!.uiCamera.ScreenToWorld(screen));
        Root.Transform.LocalPosition = new Vector3(place.X, place.Y, 0);

        // The bubble's tail stays above the speaker, while its frame moves sideways to stay on the screen.
        float room = (ShownWidth - _frame.width) / 2 - Margin;
        var frame = _frame.Transform.LocalPosition;
        _frame.Transform.LocalPosition = new Vector3(Math.Clamp(place.X, -room, room) - place.X, frame.Y, 0);
    }
}
