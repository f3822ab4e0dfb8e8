using System;
using System.Text.RegularExpressions;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A message as a bubble beside its sender's head. The bubble has its final size when <see cref="data"/> has been set.</summary>
public partial class ChatContentItemRender : BaseScriptItemRendererView
{
    public const int SIGN_OFFSET = 40, TITLE_HEIGHT = 56, OFFSET = 90, BG_HEIGHT = 68, BG_WIDTH = 78;
    public const int BubbleSkinHeightOffset = 29, BubbleSkinWidthOffset = 25, BubbleMinWidth = 140, BubbleMaxWidth = 720;
    public const int BubbleMinHeight = 100;

    private const string PlainBubble = "Ui_new_pata_frame_123";

    private ChatBubbleSide _self = null!, _other = null!;
    private TextureWidget iconSystem = null!, iconOther = null!;
    private SpriteWidget translateBtn = null!;
    private SceneObject translateEffect = null!;
    private Widget BottomBtnContainer = null!;
    private ChatVO? _message;

    public bool IsSelf { get; private set; }

    public override object? data
    {
        get => _message;
        set
        {
            _message = value as ChatVO;
            viewObject!.SetActive(_message != null);
            if (_message == null) return;
            IsSelf = _message.IsSelf;
            SwitchMode();
            Refresh();
        }
    }

    protected ChatVO ChatVO => _message!;

    private ChatBubbleSide Side => IsSelf ? _self : _other;

    /// <summary>Matches a color tag and its end tag.</summary>
    [GeneratedRegex(@"\[[0-9a-zA-Z]{6}\].*?\[-\]", RegexOptions.IgnoreCase)]
    private static partial Regex reg { get; }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        (_self, _other) = (new ChatBubbleSide(_viewSkin, "self"), new ChatBubbleSide(_viewSkin, "other"));
        iconSystem = _viewSkin.Part<TextureWidget>("iconSystem");
        iconOther = _viewSkin.Part<TextureWidget>("iconOther");
        translateBtn = _viewSkin.Part<SpriteWidget>("translateBtn");
        translateEffect = _viewSkin.Part<SceneObject>("translateEffect");
        BottomBtnContainer = _viewSkin.Part<Widget>("BottomBtnContainer");
        EventListener.Get(_other.Head.SceneObject).onClick = OnClickUserHead;
        EventListener.Get(_self.Head.SceneObject).onClick = OnClickUserHead;
        EventListener.Get(translateBtn.SceneObject).onClick = OnClickTranslate;
        foreach (var side in new[] { _self, _other })
        {
            EventListener.Get(side.Bubble.SceneObject).onClick = OnClickJump;
            EventListener.Get(side.BubbleSkin.SceneObject).onClick = OnClickJump;
        }
    }

    public override void Refresh()
    {
        if (_message == null) return;
        _self.Content.SetActive(IsSelf);
        _other.Content.SetActive(!IsSelf);
        SetContent();
        SetVIP();
    }

    public override void Dispose()
    {
        _self.Dispose();
        _other.Dispose();
        if (_other.Head != null) EventListener.Get(_other.Head.SceneObject).onClick = null;
        if (_self.Head != null) EventListener.Get(_self.Head.SceneObject).onClick = null;
        if (translateBtn != null) EventListener.Get(translateBtn.SceneObject).onClick = null;
        base.Dispose();
    }

    protected virtual void OnSwitchMode()
    {
    }

    protected virtual void OnSetContent()
    {
    }

    protected virtual void OnUpdateAnchors()
    {
    }

    protected virtual bool NeedShowTranslateButton() => ChatVO.channelPushId < 1;

    protected virtual void HandlePushContent(ChannelPush_XQBMeta push, string content)
    {
        // A label multiplies the colors in its text by its own color. So its own color is white, and the usual color becomes a tag.
        if (reg.IsMatch(content))
        {
            Color32 usual = Side.TextColor;
            Side.Text.color = Color.White;
            content = $"[{usual.R:X2}{usual.G:X2}{usual.B:X2}]{content}[-]";
        }
        Side.Text.text = content;
        _other.Bubble.spriteName = push.bubbleType switch
        {
            1 => "Ui_bubble_frame_XQB_04",
            2 => "Ui_bubble_frame_XQB_03",
            3 => "Ui_bubble_frame_XQB_05",
            4 => "Ui_bubble_frame_XQB_06",
            _ => PlainBubble,
        };
        iconSystem.SetShown(push.head == 0);
        iconOther.SetShown(push.head == 1);
        if (push.head == 0) Side.Head.SetAvatarFrame();
    }

    protected virtual int CalculateBubbleWidth() => Math.Clamp(Side.Text.width + BG_WIDTH, BubbleMinWidth, BubbleMaxWidth);

    protected virtual int CalculateBubbleHeight() =>
        Math.Max(BubbleMinHeight, Side.Text.height + BG_HEIGHT + (ChatVO.HasSignHeight ? SIGN_OFFSET : 0));

    protected virtual void OnClickTranslate(SceneObject sender)
    {
        if (ChatVO.channelPushId < 1) Raise(ChatItemRender.ClickTransHandler);
    }

    protected virtual void OnClickJump(SceneObject sender)
    {
        if (ChatVO.channelPushId > 0)
            ChatFacade.mainToHotEvent.SafeInvoke("channelPush", new object[] { ChatVO, sender.Transform.Position });
        else
            Utils.OpenUrl(Side.Text);
    }

    protected void Raise(string itemEvent) => host?.OnItemEventRaised(this, itemEvent, null);

    protected void ShowPlainBubble() => _other.Bubble.spriteName = PlainBubble;

    private void OnClickUserHead(SceneObject sender)
    {
        if (ChatVO.channelPushId < 1) Raise(ChatItemRender.ClickUserHead);
    }

    private void SwitchMode()
    {
        var weapons = Side.Weapons;
        bool hasWeapons = ChatVO.strategicWeaponMetaIdList is { Count: > 0 };
        weapons.SetShown(hasWeapons);
        if (hasWeapons)
        {
            weapons.data = [.. ChatVO.strategicWeaponMetaIdList!];
            weapons.ValidateData();
        }
        OnSwitchMode();
    }

    private void SetContent()
    {
        var (side, message) = (Side, ChatVO);
        iconOther.SetShown(true);
        iconSystem.SetShown(false);
        side.Head.Init(message.from_icon, message.from_avatar_skin);
        ApplyChatSkin();
        side.Time.text = message.mesageTime;
        side.Title.text = ChatWidgets.ColoredTitle(message);
        side.Text.color = side.TextColor;
        side.Text.text = ChatText.OnDark(message.IsShowTranslation ? message.Trans_msg : message.Src_msg);
        SetTranslateButton();
        SetPushContent();
        OnSetContent();
        side.Text.ShowEmoji();
        AdjustBubbleSize();
        BottomBtnContainer.UpdateAnchors();
        OnUpdateAnchors();
        if (message.HasSign) side.Sign.Show(message.signVo!);
        else side.Sign.Hide();
    }

    private void SetPushContent()
    {
        if (ChatVO.Push is { } push)
        {
            HandlePushContent(push, ChatFacade.GetPushInfoContent.SafeInvoke(new object[] { ChatVO, push }) ?? ChatVO.Src_msg);
            return;
        }
        ShowPlainBubble();
        if (ChatVO.channelPushId > 0) D.error("chat push info error, channelPushId={0}", ChatVO.channelPushId);
    }

    private void SetVIP()
    {
        Side.Vip.text = ChatVO.IsVIP ? Language.GetContent("vip_powerd_des_8", $"{ChatVO.vipLevel} ") : "";
        Side.Title.overflowMethod = LabelOverflow.Grow;
        Side.Title.UpdateAnchors();
    }

    private void ApplyChatSkin()
    {
        bool hasSkin = ChatText.IsAssetName(ChatVO.from_chat_skin);
        if (hasSkin) Side.LoadSkin(ChatVO.from_chat_skin);
        Side.Bubble.SetShown(!hasSkin);
        Side.BubbleSkin.SetShown(hasSkin);
    }

    private void SetTranslateButton()
    {
        translateBtn.spriteName = ChatVO.IsShowTranslation ? "Ui_common_frame_translate_1" : "Ui_common_frame_translate";
        translateBtn.SetShown(TranslatorManager.IsSetUp && !ChatVO.IsTranslating && NeedShowTranslateButton());
        translateEffect.SetActive(ChatVO.IsTranslating);
    }

    private void AdjustBubbleSize()
    {
        int height = CalculateBubbleHeight(), width = CalculateBubbleWidth();
        Side.Bubble.SetDimensions(width, height);
        if (ChatVO.HasChatSkin) Side.BubbleSkin.SetDimensions(width + BubbleSkinWidthOffset, height + BubbleSkinHeightOffset);
    }
}
