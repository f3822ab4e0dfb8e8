using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A bubble with an alliance's card below its text.</summary>
public class ChatAllianceItemRender : ChatContentItemRender
{
    public const int BubbleAllianceAreaHeight = 206, BubbleAllianceAreaMinWidth = 684;

    private ChatAllianceInfoSkin _selfCard = null!, _otherCard = null!, _card = null!;

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        _selfCard = MakeCard("SelfAllianceInfo");
        _otherCard = MakeCard("OtherAllianceInfo");
    }

    public override void Dispose()
    {
        _selfCard.Dispose();
        _otherCard.Dispose();
        base.Dispose();
    }

    protected override void OnSwitchMode() => _card = IsSelf ? _selfCard : _otherCard;

    protected override void OnSetContent() => _card.Refresh(ChatVO.serverParamList);

    protected override void OnUpdateAnchors() => viewObject!.UpdateAllAnchors();

    protected override bool NeedShowTranslateButton() => true;

    protected override void HandlePushContent(ChannelPush_XQBMeta push, string content) => ShowPlainBubble();

    protected override int CalculateBubbleWidth() => Math.Max(base.CalculateBubbleWidth(), BubbleAllianceAreaMinWidth);

    protected override int CalculateBubbleHeight() => base.CalculateBubbleHeight() + BubbleAllianceAreaHeight;

    protected override void OnClickTranslate(SceneObject sender) => Raise(ChatItemRender.ClickTransHandler);

    protected override void OnClickJump(SceneObject sender)
    {
    }

    private ChatAllianceInfoSkin MakeCard(string part)
    {
        var card = new ChatAllianceInfoSkin(_viewSkin.Part<SceneObject>(part));
        EventListener.Get(card.JoinBtn).onClick = _ => ChatFacade.mainToHotEvent.SafeInvoke("JoinAlliance", ChatVO);
        EventListener.Get(card.ViewBtn).onClick = _ => ChatFacade.mainToHotEvent.SafeInvoke("ViewAlliance", ChatVO);
        return card;
    }
}
