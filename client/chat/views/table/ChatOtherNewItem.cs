using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The table row of another player's message, with a second bubble for its translation.</summary>
public class ChatOtherNewItem : ChatNewItem
{
    public const int TRANS_OFFSET = 40;

    public SpriteWidget trans_bg = null!;
    public Label lblTransContent = null!, lblTransTip = null!;
    public SceneObject? translator;
    public ChatSignGroup transSignGroup = null!;
    public TextureWidget commonHeroIco = null!, heroNpcIco = null!;

    private ITranslator Itranslator => chatVO;

    public override void SetContent(ChatVO vo)
    {
        commonHeroIco.SetShown(vo.from_id != ChatVO.SystemUid);
        heroNpcIco.SetShown(vo.from_id == ChatVO.SystemUid);
        src_bg.SetShown(!vo.IsShowTranslation);
        trans_bg.SetShown(vo.IsShowTranslation);
        base.SetContent(vo);
        if (!vo.IsShowTranslation) return;
        ShowText(lblTransContent, trans_bg, vo.msg, vo);
        trans_bg.height += TRANS_OFFSET;
        ShowSign(transSignGroup, vo);
        lblTransTip.text = Language.GetContent("chat.trans.tip", ChatText.Plain(vo.source));
    }

    public override void ShowToolTip() => ShowToolTipOver(Itranslator.IsShowTranslation ? trans_bg : src_bg);

    public override bool OpenUrl() => Itranslator.IsShowTranslation ? Utils.OpenUrl(lblTransContent) : base.OpenUrl();

    public override float GetItemHeight(ITranslator vo)
    {
        if (!vo.IsShowTranslation) return base.GetItemHeight(vo);
        return vo.ItemTransHeight != 0 ? vo.ItemTransHeight : vo.ItemTransHeight = GetHeight(vo);
    }

    public override float GetHeight(ITranslator vo) => vo.IsShowTranslation ? GetContentHeight(vo) : base.GetContentHeight(vo);

    public override float GetContentHeight(ITranslator vo) => Measure(lblTransContent, vo.Trans_msg, vo) + TRANS_OFFSET;

    public void OnClickTrans()
    {
        if (Itranslator.IsTranslating) return;
        if (Itranslator.HasTranslation)
        {
            Itranslator.IsShowTranslation = !Itranslator.IsShowTranslation;
            SetContent(chatVO);
            SceneObject.SendUp("UpdateChatHeight");
        }
        else
        {
            Itranslator.IsTranslating = true;
            SceneObject.SendUp("ClickTransHandler", chatVO);
        }
    }

    public void UpdateTranslationState()
    {
    }

    public void PlayTranslationAnim()
    {
    }
}
