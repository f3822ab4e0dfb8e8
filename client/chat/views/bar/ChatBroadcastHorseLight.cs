using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A line of text that scrolls through its panel three times if it is too long to fit.</summary>
public class ChatBroadcastHorseLight : Component
{
    public const int PLAY_COUNT = 3;

    private const float SecondsBeforeRun = 0.4f;

    public Panel runlightView = null!;
    public Label lblMessage = null!;

    /// <summary>The speed in units per second.</summary>
    public float speed = 40;
    private float clipWidth;
    private Tween? tween;

    /// <param name="callback">Called when the text has finished scrolling; never for a text that fits.</param>
    public void Init(string message, Action? callback)
    {
        lblMessage.ShowMessage(message);
        lblMessage.ResetAndUpdateAnchors();
        clipWidth = runlightView.GetViewSize().X;
        tween?.Kill();
        float restX = -clipWidth / 2 + 2, way = clipWidth + lblMessage.width;
        if (clipWidth >= lblMessage.width)
        {
            lblMessage.SetX(restX);
            return;
        }
        lblMessage.PlaceAt(clipWidth / 2, 0);
        var run = Tweens.Between(clipWidth / 2, clipWidth / 2 - way, way / speed, lblMessage.SetX).WithEase(Ease.Linear);
        tween = Tweens.Sequence().AppendInterval(SecondsBeforeRun).Append(run).WithLoops(PLAY_COUNT).Unscaled().WithLink(this);
        tween.OnComplete(() =>
        {
            lblMessage.SetX(restX);
            callback?.Invoke();
        });
    }

    private void OnCreated() => clipWidth = runlightView.GetViewSize().X;
}
