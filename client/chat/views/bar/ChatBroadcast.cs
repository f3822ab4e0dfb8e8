using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>One line of the banner. It hides itself after a minute.</summary>
public class ChatBroadcast : Component
{
    public const float DURATION = 60;

    private const int LineWidth = 825;

    [NotAuthored] public Action? hideCallback;
    public ChatBroadcastHorseLight horseLight = null!;
    public Label lblTitle = null!;
    private ChatVO? chatVO;
    private Tween? tween;

    public void Show(ChatVO? vo)
    {
        this.SetShown(true);
        chatVO = vo;
        tween?.Kill();
        tween = Tweens.Call(DURATION, Hide, unscaled: true).WithLink(this);
        if (vo == null)
        {
            Hide();
            return;
        }
        lblTitle.text = vo.title + ":";
        lblTitle.ProcessText();
        var marquee = horseLight.runlightView;
        marquee.ViewArea = marquee.ViewArea with { Z = LineWidth - lblTitle.width };
        marquee.SetX((lblTitle.width + 15) / 2f - 12);
        horseLight.Init(vo.Src_msg, null);
    }

    public void Hide()
    {
        // The line may be reused after it was closed early, so the timer of its former message must not close it.
        tween?.Kill();
        this.SetShown(false);
        hideCallback?.Invoke();
    }

    public void OnClose() => Hide();

    public void OnTranslator()
    {
        if (chatVO is not { HasTranslation: true }) return;
        chatVO.IsShowTranslation = !chatVO.IsShowTranslation;
        horseLight.Init(chatVO.IsShowTranslation ? chatVO.Trans_msg! : chatVO.Src_msg, null);
    }
}
