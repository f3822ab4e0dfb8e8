/*
 * Runs the client side of the chat against a real ChatRoom with a database in memory. What the
 * game sends goes from sendMsgEvent to the session, and what the session answers goes back through
 * recvMsgEvent; IsCut blocks both ways. A hidden component corrects the client's time and updates
 * the room in each frame. Much of the game's state is static, so the constructor's order matters,
 * Dispose resets that state, and two stages must not exist at the same time.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Storage;
using GameBase;

namespace Cinderhold.Scenes;

/// <summary>
/// The game's chat, connected to a chat room in the same process. The stage transports the packets, which the scripts do in the
/// game.
/// </summary>
public sealed class ChatStage : IDisposable
{
    /// <summary>
    /// Garrod is the player at this client. The other two speak as guests or appear as senders of
    /// prepared messages.
    /// </summary>
    public const long Garrod = 10001, Isa = 10002, Wenna = 10003;

    /// <summary>
    /// Field initializers run before the constructor's body, so this and _serverBaseTime still hold
    /// the values from before the stage, which Dispose puts back.
    /// </summary>
    private readonly string _home = Folders.Persistent;
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("cinderhold-chat-");
    private readonly long _serverBaseTime = ClientConfig.serverBaseTime;
    private readonly Action<Message> _keepNotice;
    /// <summary>
    /// The send handler reads this field for each packet, so after Reconnect the packets go to the
    /// new session without a new handler.
    /// </summary>
    private ChatSession _session;

    public ChatStage(string language = "English")
    {
        // Redirected before the game's parts are made, so that what they save lands in the
        // temporary folder that Dispose deletes.
        Folders.Persistent = _folder.FullName;
        _ = new InterfaceStage();
        Speech.Use(language);
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        var runner = new SceneObject("chat stage");
        runner.AddComponent<GameAssets.Loader>();
        // Room is set further down, and the component uses it in each frame. No frame may
        // therefore run before the constructor has finished.
        runner.AddComponent<Frames>().Stage = this;
        Root = Load("UI/Chat/ChatRoot", UIManager.instance!.popLayer!.Transform);

        // The players are stored before a session is opened for one of them.
        Database.Run(db => db.Execute($"""
            INSERT INTO players (id, name, head)
            VALUES ({Garrod}, 'Garrod', 'head_smith'), ({Isa}, 'Isa', 'head_isa'), ({Wenna}, '面包师温娜', 'head_baker')
            """));
        Room = new ChatRoom(Database, Clock);
        _session = NewSession();
        SetClientTime();
        _keepNotice = message => Notices.Add((string)message.Data!);
        MessageDispatcher.AddListener(MsgDef.MSG_LOG_UIMSG, _keepNotice, immediate: true);
        MessageDispatcher.AddListener(MsgDef.CHAT_NET_STATUSERROR, _keepNotice, immediate: true);
        Ketch.Core.View.Instance.RegisterObserver("ShowNotice",
            new Ketch.Patterns.Observer(notice => Notices.Add((string)notice.Body!), this));

        // Replies to each request at once with the same data, under the request's key with
        // "Result" after it.
        ChatFacade.mainToHotEvent += (key, data) => ChatFacade.hotToMainEvent.SafeInvoke(key + "Result", data);
        // The array can be longer than the packet, so only the first length bytes are passed on.
        ChatFacade.sendMsgEvent += (packet, length) =>
        {
            if (!IsCut) _session.Receive(packet.AsSpan(0, (int)length!));
        };
        ChatPlayerData.Init(1, Garrod, 0, "Garrod", "head_smith", "", "", "1", "");
        ChatFacade.instance.InitChatContext();
        // Comes last, when both directions are wired, the notices are listened to and the player
        // is known.
        ChatFacade.instance.ConnectToChatServer();
    }

    public Database Database { get; } = Database.InMemory();
    public ChatClock Clock { get; } = new();
    public ChatRoom Room { get; }

    /// <summary>The object that contains the banner for broadcasts.</summary>
    public SceneObject Root { get; }

    /// <summary>The texts that the game would have shown as toasts.</summary>
    public List<string> Notices { get; } = [];

    /// <summary>Whether the connection is interrupted, so that packets are lost in both directions.</summary>
    public bool IsCut { get; set; }

    public static ChatRightNewPage Page => ChatFrame.instance!.chatPanel.rightPage;

    /// <summary>The messages that the window's list currently displays, newest first.</summary>
    public static List<ChatVO> LiveMessages =>
        [.. Page.chatView.chatTableList.data!.Where(message => Page.chatView.chatTableList.FindItemFromData(message) != null).Cast<ChatVO>()];

    public static SceneObject Load(string template, Transform parent)
    {
        var made = ResourceFacade.instance.LoadTemplate(template, false)!;
        made.Transform.SetParent(parent, false);
        return made;
    }

    /// <summary>Sends the game a notification that the chat room itself would never send.</summary>
    public static void Deliver(int command, ChatMessage message)
    {
        byte[] body = new ProtoParser().Serialize(message, out int size)[..size];
        // The command is added to the message type, which selects the listeners. The packet
        // bypasses the session, so IsCut does not stop it.
        MessageDispatcher.Send(MsgDef.MSG_CHAT_RECEIVE_PROTOCOL + command, new Packet { _PacketCmdID = (short)command, data = body });
    }

    public static void DeliverToWorld(params ChatInfo[] infos) =>
        Deliver(ProtoDef.PUSH_WORLD_MESSAGE, new SendMessage2WorldResp { ChatInfos = [.. infos] });

    /// <summary>Creates a world message from Isa, one second later than the previous one.</summary>
    public ChatInfo Info(string text, string source = "en&-1&0&0&0&0")
    {
        // The clock moves first, then the client's time follows, and only then is ServerTime read.
        // In another order the message would carry the time of the one before.
        Clock.Skipped++;
        SetClientTime();
        return new ChatInfo
        {
            Type = 1,
            FromUid = Isa,
            FromName = "Isa",
            FromIco = "head_isa",
            Time = TimeUtils.ServerTime,
            Message = text,
            Source = source,
        };
    }

    /// <summary>Restores the connection to a service that no longer knows the session.</summary>
    public void Reconnect()
    {
        // The line is open and the new session in place before the game is told, so that whatever
        // it sends in response arrives there.
        IsCut = false;
        _session = NewSession();
        ChatFacade.hotToMainEvent.SafeInvoke("gameReconnetSuccess", null);
    }

    public void Dispose()
    {
        // The views must be destroyed first, since they listen to the chat.
        UIManager.instance!.SceneObject.DestroyNow();
        ChatSocket.instance.SceneObject.DestroyNow();
        NetworkService.instance.SceneObject.DestroyNow();
        // Ends the updates per frame, which would otherwise reach the room after its disposal.
        SceneObject.Find("chat stage")!.DestroyNow();
        MessageDispatcher.Clear();
        // Without these resets the next stage would start with the listeners, caches and window of
        // this one.
        Action[] resets =
        [
            ChatFacade.ResetStatic, ChatCache.ResetStatic, ChatFrame.ResetStatic, ChatHelpEnergyItemRender.ResetStatic,
            ChatItemRender.ResetStatic,
            ChatManager.ResetStatic, ChatNewView.ResetStatic, ChatPlayerData.ResetStatic, ChatUIController.ResetStatic,
            WordFilter.ResetStatic,
            NetworkService.ResetStatic, Indicator.ResetStatic, ApplicationFacade.ResetStatic, Ketch.Patterns.Facade.ResetStatic,
            Ketch.Core.View.ResetStatic,
            MetaManager.ResetStatic, Language.ResetStatic, InterfaceStage.Close, GameAssets.Forget,
        ];
        foreach (var reset in resets) reset();
        // The room goes before the database that it was given.
        Room.Dispose();
        Database.Dispose();
        (ClientConfig.serverBaseTime, Folders.Persistent) = (_serverBaseTime, _home);
        // By now Folders.Persistent points to the old folder again, so nothing is directed into
        // the one that disappears.
        _folder.Delete(recursive: true);
    }

    /// <summary>
    /// IsCut is checked for each packet, so the same session can fall silent and be heard again.
    /// </summary>
    private ChatSession NewSession() => new(Room, packet =>
    {
        if (!IsCut) ChatFacade.recvMsgEvent.SafeInvoke(packet, null);
    }, Garrod);

    /// <summary>
    /// Shifts the base by the gap between the two clocks. If the room's clock is at 5000 ms and
    /// serverTime reads 4200, the base grows by 800; if the client is ahead, it shrinks.
    /// </summary>
    private void SetClientTime() => ClientConfig.serverBaseTime += Clock.GetUtcNow().ToUnixTimeMilliseconds() - ClientConfig.serverTime;

    private sealed class Frames : Component
    {
        [NotAuthored] public ChatStage Stage = null!;

        /// <summary>
        /// The client's time is corrected first, so that lines the room says now meet a client with
        /// the same time. This call also replaces the timers that ChatClock does not raise.
        /// </summary>
        private void OnFrame()
        {
            Stage.SetClientTime();
            Stage.Room.SayWaitingLines();
        }
    }
}
