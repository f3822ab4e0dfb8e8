/*
 * Plays through the chat window step by step, with a ChatStage as the game around it. Lines reach
 * the window in three ways: guests speak through the room, the player's own line goes through the
 * input field, and rows that the room would not send are delivered directly as packets. The steps
 * build on each other, since the window, its selected tab and its messages stay from one to the
 * next. ShowChinese replaces the whole stage, after which some of the steps run again in the other
 * language.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

public sealed class ChatScene : VisualScene
{
    /// <summary>
    /// Ten fields, each ended by an asterisk, and then a dollar sign. ShowBadInput sends a link of
    /// the same shape with letters in place of the numbers.
    /// </summary>
    private const string Report = "[url=7*True*Old Mill*2*1*title*subtitle*5*content*pars*$]report[/url]";

    /// <summary>
    /// Set by Enter, so it is null until Build has run. ShowChinese replaces it, so no step should
    /// keep the old one.
    /// </summary>
    private ChatStage _stage = null!;
    private SceneObject? _extras;

    public override string About => "the chat in English and Chinese, with every kind of row, also those that play never brings";

    /// <summary>
    /// The order matters: Talk opens the window that later steps use, and ShowSpareParts hides the
    /// keyboard that the step before it has shown.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("bar and banner", ShowBarAndBanner, 3),
        new("world", Talk),
        new("scrolled back", ScrollBack),
        new("invitation", static () => ChatFrame.instance!.chatPanel.chatTab.SetTab(1)),
        new("special rows", ShowSpecialRows),
        new("alliance", ShowAlliance),
        new("bad input", ShowBadInput),
        new("keyboard", static () => SceneObject.Find("ChatBottomView")!.Send("KeyboardShow", (Screen.Height / 3).ToString())),
        new("spare parts", ShowSpareParts),
        new("chinese", ShowChinese),
        new("chinese special rows", ShowSpecialRows),
        new("chinese alliance", ShowAlliance),
    ];

    /// <summary>
    /// Looked up on each use, because the view of the first stage is destroyed when the Chinese
    /// stage replaces it.
    /// </summary>
    private static ChatNewView View => ChatStage.Page.chatView;

    public override void Build() => Enter("English");

    public override void Close() => _stage.Dispose();

    // Runs several frames, since only one packet is handled per frame, and images are loaded on other threads.
    private static void Settle()
    {
        // The condition becomes true at its sixteenth check.
        int frames = 0;
        GameAssets.Until(() => ++frames > 15);
    }

    private void Enter(string language)
    {
        // The hooks and the filter word below must be set again for each stage, because the
        // disposal of a stage resets ChatFacade and WordFilter.
        _stage = new ChatStage(language);
        ChatFacade.GetPushInfoContent = new Func<object, string>(static parts =>
        {
            // The hook gets an array with the message at index 0 and the push's meta at index 1.
            // Each name is put into colour tags before it is filled into the text.
            var (message, push) = ((ChatVO)((object[])parts)[0], (ChannelPush_XQBMeta)((object[])parts)[1]);
            return Language.GetContent(push.des!, message.serverParamList.ConvertAll(name => $"[FFC65A]{ChatText.Name(name)}[-]"));
        });
        // Weapon 1 gets one picture and any other number the second, so a message with weapons 1
        // and 2 shows both.
        ChatFacade.GetMetaPushInfoContent =
            new Func<object, string, object?>(static (weapon, _) => (int)weapon == 1 ? "bow" : "ico_chat_rally");
        // Talk types this word in the player's own line, so that the filter has something to find.
        WordFilter.Instance.AddWord("idiot");
    }

    private void ShowBarAndBanner()
    {
        Settle();
        ChatStage.Load("UI/Chat/ChatBar", InterfaceStage.Screen).Transform.LocalPosition = new Vector3(0, -700, 0);
        _stage.Room.TellBossBeaten(ChatStage.Isa, "npc_boss_1");
        // The news of the boss needs frames to arrive, because the room's packets are handled one
        // per frame.
        Settle();
        var news = _stage.Info("A line that is too long for the banner runs through it three times, and then rests at its beginning.");
        // Goes directly to the game's listeners, not through the room.
        ChatStage.Deliver(ProtoDef.PUSH_BROADCAST_MESSAGE, new SendMessage2ScreenResp { ChatInfos = [news] });
        _stage.Root.GetComponentInChildren<ChatBroadcastGroup>(true)!.Show();
    }

    private void Talk()
    {
        ChatFrame.Open();
        new ChatGuest(_stage.Room, ChatStage.Wenna).Say("面包刚出炉，守墙的人先来拿！");
        View.bottomView.txtInput.value = "谢谢！Save one for me, idiot [#011]";
        View.bottomView.OnSendMessage();
        new ChatGuest(_stage.Room, ChatStage.Isa).Say("[url=brindles_bookmark*1*612*588*$]here[/url]", "en&-1&0&0&1");
        // This text is not sent. It stays in the input field, so that the field is also seen
        // filled, until ScrollBack empties it.
        View.bottomView.txtInput.value = "Who holds the gate tonight?";
        Settle();
    }

    private void ScrollBack()
    {
        // Ten moves of 160 shift the list by 1600 in all.
        for (int i = 0; i < 10; i++) View.chatTableList.scrollView!.MoveRelative(new Vector3(0, -160, 0));
        Settle();
        // Delivered after the scrolling, so that the three messages arrive while the reader is
        // looking at older ones.
        ChatStage.DeliverToWorld(_stage.Info("One"), _stage.Info("Two"), _stage.Info("Three"));
        View.bottomView.txtInput.value = "";
    }

    private void ShowSpecialRows()
    {
        // The tab is chosen here because the step before differs: in English the invitation has
        // left tab 1 selected, in Chinese it is Talk that ran last.
        ChatFrame.instance!.chatPanel.chatTab.SetTab(0);
        View.OnClickTip();
        var armed = _stage.Info("A VIP with two weapons.", "en&7&1200&0&0&0");
        armed.StrategicWeaponMetaId = [1, 2];
        var skinned = _stage.Info("A bubble with a skin.");
        skinned.FromChatSkin = "chat_skin_plum";
        var own = _stage.Info("Mine, with a weapon.");
        // Info makes Isa the sender. Garrod is the stage's own player, so this id turns the
        // message into one of the player's own.
        own.FromUid = ChatStage.Garrod;
        own.FromName = "Garrod";
        own.FromIco = "head_smith";
        own.StrategicWeaponMetaId = [1];
        // Each call of Info moves the clock by a second, and arguments are evaluated from left to
        // right, so the messages are in order of time and the bread line is the newest.
        ChatStage.DeliverToWorld(
            armed, skinned, own, _stage.Info(Report), _stage.Info("", "en&-1&0&0&0&2"), Push(3, "Isa", "@area_26@"),
            Push(4, "Isa", "@npc_boss_2@"),
            _stage.Info("面包刚出炉！"));
        // The list gives the newest message first, so index 0 stands for the bread line. Its
        // translation is handed over directly, as if a translator had answered.
        View.OnTranslatorCallback(true, "The bread is fresh!", ChatStage.LiveMessages[0]);

        // The text stays empty and only an id and names are set. The GetPushInfoContent hook from
        // Enter makes a line out of such names.
        ChatInfo Push(int id, params string[] names)
        {
            var info = _stage.Info("");
            (info.ChannelPushId, info.ServerParam) = (id, [.. names]);
            return info;
        }
    }

    private void ShowAlliance()
    {
        // Has to be the same number as in the alliance messages and requests for help below, so
        // that they belong to the player's own alliance.
        ChatPlayerData.Instance!.AllianceId = 1;
        (string Key, PackChatJsonType Kind)[] events =
        [
            ("joinalliance", PackChatJsonType.ALLIANCE_JOIN), ("promote", PackChatJsonType.ALLIANCE_PROMOTE),
            ("demote", PackChatJsonType.ALLIANCE_DEMOTE),
            ("transfer", PackChatJsonType.ALLIANCE_TRANSFER), ("replace", PackChatJsonType.ALLIANCE_REPLACE),
        ];
        // Select runs its body only when the result is enumerated, which happens once, at the
        // delivery below. A second enumeration would create new messages and move the clock five
        // seconds further.
        var announced = events.Select(each =>
        {
            string pack =
                ChatManager.instance.PackJson(each.Kind, ["alliance_officer_3"], "chat.system." + each.Key, ["Isa & Co", "Maren", ""]);
            // The pack becomes the seventh field of the source. One of its names contains an
            // ampersand, the character that also separates the fields, so the row shows whether
            // such a name gets through.
            var info = _stage.Info("", "en&-1&0&0&0&0&" + pack);
            info.Type = 2;
            info.FromUid = ChatVO.SystemUid;
            info.FromIco = "head_herald";
            info.FromAllianceId = 1;
            return info;
        });
        ChatStage.Deliver(ProtoDef.PUSH_ALLIANCE_MESSAGE, new SendMessage2AllianceResp([.. announced]));
        List<ChatVO> helps = [Help(ChatStage.Isa, "Isa", "head_isa", 2), Help(ChatStage.Garrod, "Garrod", "head_smith", 4)];
        // Returns the same list and objects on each call, so that a change made by the help button
        // below is seen at the next read.
        ChatCache.GetAllianceHelpList = () => helps;
        // Answers the help button in place of a server: the first request becomes helped, its
        // progress goes from 2 to 3, and the message tells the chat about it.
        ChatHelpEnergyItemRender.CgHelpToAllies = (_, _, _) =>
        {
            (helps[0].helpEnergyVO!.isHelp, helps[0].helpEnergyVO!.progress) = (true, 3);
            MessageDispatcher.Send(MsgDef.MSG_APPEND);
        };
        ChatFrame.instance!.chatPanel.chatTab.SetTab(1);

        // Starts from one of Isa's messages for the time and then overwrites the sender. The
        // second argument, 2, is the type that the alliance messages above also have.
        ChatVO Help(long id, string name, string head, int progress) => new(_stage.Info(""), 2)
        {
            from_id = id,
            from_name = name,
            from_icon = head,
            from_allianceid = 1,
            helpEnergyVO = new() { isShow = true, progress = progress },
        };
    }

    private void ShowBadInput()
    {
        ChatFrame.instance!.chatPanel.chatTab.SetTab(0);
        // Mark-up in the name must not colour the rest of the row, and the head is a path that
        // leads out of its folder instead of a plain name.
        var named = _stage.Info("A name with mark-up, and a path for a head.");
        (named.FromName, named.FromIco) = ("[FF0000][u]Isa & Co", "../x");
        // If the inner [u] of [[u]00FF00] is removed just once, the rest closes up to the tag
        // [00FF00]. The other lines have letters where numbers belong, and 200 letters without a
        // space at which to break.
        ChatStage.DeliverToWorld(
            _stage.Info("[FF0000]Unclosed [u]mark-up, [[u]00FF00]nested, and [url=never closed"), named,
            _stage.Info("No numbers.", "en&x&y&z&?&!"),
            _stage.Info("[url=x*maybe*a*b*c*d*e*f*g*h*$]a forged report[/url]"), _stage.Info(new string('W', 200)));
    }

    private void ShowSpareParts()
    {
        SceneObject.Find("ChatBottomView")!.Send("KeyboardHide", "0");
        _extras = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Chat/SpareParts")!, ChatFrame.instance!.chatPanel.Transform);
        var own =
            new ChatVO(_stage.Info("Meet at 120:340"), 1) { from_id = ChatStage.Garrod, from_name = "Garrod", from_icon = "head_smith" };
        var translated = new ChatVO(_stage.Info("面包刚出炉！", "zh&7&0&0&0&0"), 1) { msg = "The bread is fresh!", isShowTranslation = true };
        // The player's own message comes first, because the cast after ReloadData needs a
        // ChatNewItem as the first visible row, and that is the type of the template for own
        // messages.
        View.UpdateChatList([own, translated], 1);
        // These templates replace the view's own and must be set before the table below asks the
        // view for its rows.
        View.otherItemTemplate = _extras.GetComponentInChildren<ChatOtherNewItem>(true);
        View.selfItemTemplate = _extras.Transform.Find("self")!.GetComponent<ChatNewItem>();
        View.blankItemTemplate = _extras.GetComponentInChildren<ChatBlankItem>(true);
        View.itemMoreTemplate = _extras.GetComponentInChildren<KListViewItemMoreLoading>(true);
        ChatCache.instance.SetCountByType(1, 2);
        var table = _extras.GetComponentInChildren<KListView>()!;
        // The table has no data of its own. It takes the number, height and content of its rows
        // from the view, so the three delegates must be set before ReloadData.
        table.numOfRows = View.GetTotalNum;
        table.heightForRowAtIndexPath = View.GetHeight;
        table.itemForRowAtIndexPath = View.ItemForRowAtIndexPath;
        table.ReloadData();
        ((ChatNewItem)table.VisibleItems[0]).ShowToolTip();

        // There must be at least one private chat, or the index throws.
        var talk = ChatManager.instance.GetPrivateChatTypeList()[0];
        _extras.GetComponentInChildren<ChatPrivateItem>()!.SetData(talk);
        _extras.GetComponentInChildren<ChatTitle>()!.UpdateChatTitle(talk);
        _extras.GetComponentInChildren<ChatTitle>()!.Init();
        _extras.GetComponentInChildren<ChatMenu>()!.Show();
        _extras.GetComponentInChildren<ChatBroadCastPanel>()!.OnShow([new Action<int>(price => Log.Info($"bought for {price}"))]);
        _extras.GetComponentInChildren<CoordinateLabelEventGenerator>()!.onCoordinateClick += place => Log.Info($"clicked {place}");
    }

    private void ShowChinese()
    {
        // The old stage must be gone before the new one is made. Both use the same static state,
        // and a later disposal would wipe what the new stage had set up.
        _stage.Dispose();
        Enter("Chinese");
        Settle();
        _stage.Room.TellBossBeaten(ChatStage.Isa, "npc_boss_1");
        Talk();
    }
}
