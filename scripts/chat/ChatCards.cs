/*
 * Connects the chat library's callbacks to the game. Begin installs them; from then on clicks on
 * special rows arrive in OnRequest as a key with untyped data, which each case casts to the shape
 * that key carries. Both the invitation and the button of an alliance's card end in Join, which
 * asks the server and lets OnJoined store the alliance and tell the rest of the chat.
 */
using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Fills the chat's special rows and handles clicks on them: the Herald's news, and the invitation and card of an alliance.
/// </summary>
public static class ChatCards
{
    // The indices of an alliance's name and id in a card's server parameters.
    private const int NameAt = 6, IdAt = 11;

    /// <summary>
    /// True from the request to join until its answer or failure, so that repeated clicks send one
    /// request.
    /// </summary>
    private static bool _isJoining;

    public static void Begin()
    {
        ChatFacade.mainToHotEvent += OnRequest;
        ChatFacade.GetPushInfoContent = new Func<object, string>(NewsText);
        ChatFacade.ParseChatVOServerParam = new Func<System.Collections.Generic.List<string>, string, int, object?>(
            (parameters, _, index) => Language.GetContent("chat.alliance.language." + parameters[index]));
    }

    /// <summary>
    /// Also called by ChatStart with the alliance loaded at the start, so the checks of HasAlliance
    /// here depend on it.
    /// </summary>
    public static void Take(AllianceState alliance)
    {
        ChatPlayerData.Instance!.AllianceId = alliance.Id;
        ChatPlayerData.Instance.AllianceTag = alliance.Tag;
    }

    private static string NewsText(object messageAndPush)
    {
        // The argument is a pair: the chat message, then the push entry whose text has places for
        // the names.
        var parts = (object[])messageAndPush;
        var names = ((ChatVO)parts[0]).serverParamList.ConvertAll(name => "[FFC65A]" + ChatText.Name(name) + "[-]");
        return Language.GetContent(((ChannelPush_XQBMeta)parts[1]).des!, names);
    }

    private static void OnRequest(string key, object? data)
    {
        switch (key)
        {
            case "JoinAlliance":
                Join((ChatVO)data!);
                break;
            case "ViewAlliance":
                Describe((ChatVO)data!);
                break;
            case "CreateAllianceFlagSkin":
                var flag = (object[])data!;
                ((Action<object>)flag[1])(((SceneObject)flag[0]).GetComponent<SpriteWidget>()!);
                break;
            case "UpdateAllianceFlag":
                // All alliances share one banner picture; only its color differs.
                var look = (object[])data!;
                ((SpriteWidget)look[0]).color = (int)look[3] == 0 ? Color.White : Palette.Mist;
                break;
            case "channelPush":
                // The Herald's news about the last boss leads to the road, where she is fought. The others are fought for land in the town.
                var news = (ChatVO)((object[])data!)[0];
                // An id without an entry gives null, which counts as no boss.
                bool isBoss = ChannelPush_XQBMeta.Get(news.channelPushId.ToString())?.jump == "npc";
                if (isBoss && news.serverParamList.Contains($"@{Campaign.LastBossName}@")) ShowRoad();
                break;
        }
    }

    private static void ShowRoad()
    {
        MessageDispatcher.Send("MSG_OPENUI");
        MapFoot.Choose(FootTab.Battle);
    }

    /// <summary>
    /// A member of an alliance sees the join button disabled, because Offer gets null as its
    /// action.
    /// </summary>
    private static void Describe(ChatVO card) => Window.Open(() =>
        new ChatChoiceWindow(ChatText.Name(card.serverParamList[NameAt]), Language.GetContent("chat.watch.about"))
            .Offer("allianceBtn001", ChatPlayerData.Instance!.HasAlliance ? null : () => Join(card)));

    private static void Join(ChatVO invitation)
    {
        if (ChatPlayerData.Instance!.HasAlliance) Toast.Say("chat.alliance.already");
        else if (!_isJoining && !ChatManager.instance.CheckOffline())
        {
            _isJoining = true;
            // An invitation carries the alliance's id in a field of its own; a card carries it as
            // text at IdAt, so that text must be a number.
            long id = invitation.IsAllianceInvite ? invitation.from_allianceid : long.Parse(invitation.serverParamList[IdAt]);
            ServerLine.Ask(new CgJoinAlliance { Id = id }, OnJoined, () => _isJoining = false);
        }
    }

    /// <summary>
    /// The alliance is stored before the message is sent, so that listeners already find the new id
    /// and tag.
    /// </summary>
    private static void OnJoined(AllianceState alliance)
    {
        _isJoining = false;
        Take(alliance);
        MessageDispatcher.Send("MSG_ALLIANCE_MYALLIANCE_UPDATE");
        ChatManager.instance.SendAlliancePosToMessage(AllianceBehaviourType.JOIN_ALLIANCE, ChatPlayerData.Instance!.Name, "", "");
        if (ChatFrame.instance is { IsOpen: true } window) window.chatPanel.SelectChatTab(new ChatTabVo { type = ChatType.ALLIANCE });
    }
}
