using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The card of an alliance in a bubble. The scripts draw its flag.</summary>
public class ChatAllianceInfoSkin : BaseScriptView
{
    // The indices of the values in a message's server parameters.
    private const int BannerColor = 1, BannerStyle = 2, BadgeColor = 3, Badge = 4, Level = 5, AllianceNameAt = 6, Tag = 7, Tongue = 8;
    private const int GiftLevel = 9, IsOpen = 10, AllianceId = 11;

    private readonly Label AllianceLevel, AllianceName, AllianceLanguage, AllianceGiftLevel, JoinLabel;
    private object? _allianceFlagHotfixView;

    public ChatAllianceInfoSkin(SceneObject viewObj) : base(viewObj)
    {
        var flag = _viewSkin.Part<SceneObject>("AllianceFlag");
        AllianceLevel = _viewSkin.Part<Label>("AllianceLevel");
        AllianceName = _viewSkin.Part<Label>("AllianceName");
        AllianceLanguage = _viewSkin.Part<Label>("AllianceLanguage");
        AllianceGiftLevel = _viewSkin.Part<Label>("AllianceGiftLevel");
        JoinBtn = _viewSkin.Part<SceneObject>("JoinBtn");
        ViewBtn = _viewSkin.Part<SceneObject>("ViewBtn");
        Anchor = _viewSkin.Part<Widget>("Anchor");
        JoinLabel = _viewSkin.Part<Label>("JoinLabel");
        Action<object> keepFlag = view => _allianceFlagHotfixView = view;
        ChatFacade.mainToHotEvent.SafeInvoke("CreateAllianceFlagSkin", new object[] { flag, keepFlag });
    }

    public SceneObject JoinBtn { get; }
    public SceneObject ViewBtn { get; }
    public Widget Anchor { get; }

    /// <summary>Shows the card, as far as the parameters contain its values.</summary>
    public void Refresh(List<string> parameters)
    {
        JoinBtn.SetActive(!ChatPlayerData.Local.HasAlliance);
        if (parameters.Count <= Badge) return;
        if (_allianceFlagHotfixView is { } flag)
        {
            object[] look = [flag, parameters[BannerStyle], parameters[Badge], Number(BannerColor), Number(BadgeColor)];
            ChatFacade.mainToHotEvent.SafeInvoke("UpdateAllianceFlag", look);
        }
        if (parameters.Count > Level) AllianceLevel.text = Language.GetContent("alliance055", Text(Level));
        if (parameters.Count > Tag) AllianceName.text = ChatWidgets.Tagged(Text(Tag), Text(AllianceNameAt));
        if (parameters.Count > Tongue)
            AllianceLanguage.text =
                ChatFacade.ParseChatVOServerParam.SafeInvoke(parameters, "AllianceSuperInvitation", Tongue) as string ?? "";
        if (parameters.Count > GiftLevel) AllianceGiftLevel.text = Language.GetContent("alliance055", Text(GiftLevel));
        if (parameters.Count > AllianceId)
            JoinLabel.text =
                Language.GetContent(bool.TryParse(parameters[IsOpen], out bool isOpen) && isOpen ? "allianceBtn001" : "allianceBtn003");

        string Text(int index) => ChatText.Name(parameters[index]);
        int Number(int index) => int.TryParse(parameters[index], out int number) ? number : 0;
    }

    public override void Dispose()
    {
        if (JoinBtn != null) EventListener.Get(JoinBtn).onClick = null;
        if (ViewBtn != null) EventListener.Get(ViewBtn).onClick = null;
        (_allianceFlagHotfixView as IDisposable)?.Dispose();
        base.Dispose();
    }
}
