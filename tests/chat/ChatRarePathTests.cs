using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Resources;
using EventUtils;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Chat;

/// <summary>Tests functions of the chat that neither the game's scripts nor its service use.</summary>
public sealed class ChatRarePathTests : IDisposable
{
    private readonly World _world = new();
    private readonly ChatStage _stage = new();

    public ChatRarePathTests()
    {
        RealTimer.Reset();
        _world.Step(5);
        ChatFrame.Open();
        _world.Step(12);
    }

    private static TalkReuseTableListComponent List => ChatStage.Page.chatView.chatTableList;

    public void Dispose()
    {
        _stage.Dispose();
        _world.Dispose();
        Screen.SetSize(1080, 1920);
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(false, TableDirection.Down, WidgetPivot.TopLeft, "50,-20 12,-53")]
    [InlineData(false, TableDirection.Up, WidgetPivot.TopLeft, "50,-20 12,13")]
    [InlineData(true, TableDirection.Down, WidgetPivot.TopLeft, "50,-20 112,-7")]
    [InlineData(true, TableDirection.Up, WidgetPivot.TopLeft, "50,-20 -12,-7")]
    [InlineData(false, TableDirection.Down, WidgetPivot.BottomRight, "-50,43 -88,10")]
    public void Objects_are_laid_edge_to_edge(bool isHorizontal, TableDirection direction, WidgetPivot pivot, string centers)
    {
        var list = new SceneObject("list").AddComponent<TalkReuseTableListComponent>();
        list.TableHorizontal = isHorizontal;
        list.direction = direction;
        list.pivot = pivot;
        list.padding = new Vector2(2, 3);
        List<Transform> boxes = [Box(100, 40), Box(20, 20)];
        list.RepositionVariableSize(boxes);
        Assert.Equal(centers, string.Join(' ', boxes.Select(box => $"{box.LocalPosition.X},{box.LocalPosition.Y}")));

        Transform Box(int width, int height)
        {
            var box = new SceneObject("box").AddComponent<Widget>();
            box.Transform.SetParent(list.Transform, false);
            box.SetDimensions(width, height);
            return box.Transform;
        }
    }

    [Fact]
    public void The_rows_after_a_record_follow_its_row()
    {
        var rows = Enumerable.Range(0, 3).Select(index => List.GetItemRendererAt(index)!.viewObject!.Transform).ToList();
        var before = rows.ConvertAll(row => row.LocalPosition.Y);
        rows[1].LocalPosition += new Vector3(0, 40, 0);
        List.RepositionFromData(List.data![1]);
        Assert.Equal([0, 40, 40], rows.Select((row, index) => MathF.Round(row.LocalPosition.Y - before[index])));
    }

    [Theory]
    [InlineData(2, 2600)]
    [InlineData(2, 1500)]
    [InlineData(40, 2600)]
    public void A_channel_of_any_length_stays_in_its_place_when_the_window_is_resized(int count, int height)
    {
        ChatStage.Page.chatView.UpdateChatList([.. List.data!.Take(count).Cast<ChatVO>()], (long)ChatType.WORLD);
        _world.Step(5);
        float before = Gap();
        Screen.SetSize(1080, height);
        _world.Step(5);
        Assert.Equal(before, Gap(), 1f);

        // A short conversation begins at the top of the view, a long one ends at its bottom.
        float Gap()
        {
            var (rows, view) = (WidgetMath.CalculateRelativeWidgetBounds(List.scrollView!.Transform, List.Transform), List.scrollView.panel.ShownArea);
            return count < 10 ? view.Y + view.W / 2 - rows.Max.Y : rows.Min.Y - (view.Y - view.W / 2);
        }
    }

    [Fact]
    public void A_request_for_help_that_has_ended_leaves_its_row()
    {
        ChatPlayerData.Instance!.AllianceId = 1;
        List<ChatVO> helps = [Help(), Help()];
        ChatCache.GetAllianceHelpList = () => helps;
        ChatFrame.instance!.chatPanel.chatTab.SetTab(1);
        helps[0].helpEnergyVO!.isShow = false;
        ChatItemRender.NeedRefresh.SafeInvoke(helps[0]);

        Assert.Equal([false, true], helps.Select(List.IsInView));
        Assert.NotEqual(0, _world.Errors.RemoveAll(error => error.Contains("联盟体力帮助聊天数据变化刷新")));

        ChatVO Help() => new(_stage.Info(""), 2) { from_allianceid = 1, helpEnergyVO = new() { isShow = true } };
    }

    [Fact]
    public void Each_failed_attempt_to_connect_is_told_five_seconds_later_than_the_one_before()
    {
        var client = ChatSocket.instance.client!;
        List<double> told = [];
        MessageDispatcher.AddListener(MsgDef.CHAT_CONNECT_ERROR, _ => told.Add(Time.Now), immediate: true);
        ChatFacade.mainToHotEvent = default; // no attempt is answered
        client.Disconnect();
        MessageDispatcher.Send(MsgDef.MSG_CHAT_SOCKET_CONNECT_ERROR_LOG);
        for (int attempt = 0; attempt < 3; attempt++, _world.Step(2)) client.onError!("refused", false, 0);

        double start = Time.Now;
        _world.Step(84, 0.25f);
        Assert.All([10, 15, 20], seconds => Assert.Contains(told, time => Math.Abs(time - start - seconds) < 0.5));
    }

    [Fact]
    public void Arguments_are_read_from_json()
    {
        var parameters = ChatManager.instance.ParseParams("""{ "0": ["Isa"], "x": ["none"], "second#0": ["[u]Maren"], "7": [] }""");
        Assert.Equal([0, 0, 7], parameters.Select(parameter => parameter.Type));
        Assert.Equal("Maren fell to Isa.", ChatManager.instance.ParseMessage("push_2", parameters));
    }

    [Theory]
    [InlineData("head_isa", "head_isa")]
    [InlineData("../head_isa", "ui_wanjia_touxiang")]
    [InlineData("head-1234", "ui_wanjia_touxiang")] // uploaded, but no storage host is set
    public void A_web_texture_shows_a_packaged_head_or_the_default_one(string head, string shown)
    {
        var picture = new SceneObject("head").AddComponent<TextureWidget>();
        using var texture = new WebTexture(picture);
        GeneralPhoto.SetCustomHeadToWebTexture(texture, head);
        for (int i = 0; i < 2000 && picture.mainTexture == null; i++, Thread.Sleep(1)) _world.Step();
        Assert.EndsWith(shown, picture.mainTexture!.Name);
    }

    [Fact]
    public void A_head_comes_from_its_address_from_the_upload_service_or_from_the_players_own_copy()
    {
        Images.Codec ??= new Desktop.SkiaImages();
        byte[] picture = Images.EncodePng(Texture2D.White);
        using var server = new PictureServer(picture);
        string? service = ClientConfig.PRELOGIN_IP;
        ClientConfig.PRELOGIN_IP = server.Address;
        string copy = Path.Combine(Folders.Persistent, "own.png");
        File.WriteAllBytes(copy, picture);
        StoredSettings.Set("CUSTOM_HEAD_PATH_URL", "head-own");
        StoredSettings.Set("CUSTOM_HEAD_PATH", copy);
        try
        {
            Show(server.Address + "/isa", shown => shown.Name.EndsWith("/isa"));
            Show("head-77", shown => shown.Name.EndsWith("/head-77"));
            Show("head-own", shown => shown.Name == "");
            File.Delete(copy);
            Show("head-own", shown => shown.Name.EndsWith("/head-own"));
            Assert.Equal(["/isa", "/uploadhead/head-77", "/uploadhead/head-own"], server.Asked);
        }
        finally
        {
            ClientConfig.PRELOGIN_IP = service;
            StoredSettings.Delete("CUSTOM_HEAD_PATH_URL");
            StoredSettings.Delete("CUSTOM_HEAD_PATH");
        }

        void Show(string head, Func<Texture, bool> isIt)
        {
            var widget = new SceneObject("head").AddComponent<TextureWidget>();
            using var texture = new WebTexture(widget);
            GeneralPhoto.SetCustomHeadToWebTexture(texture, head);
            for (int i = 0; i < 5000 && (widget.mainTexture == null || !isIt(widget.mainTexture)); i++, Thread.Sleep(1)) _world.Step();
            Assert.True(widget.mainTexture != null && isIt(widget.mainTexture), $"{head} shows {widget.mainTexture?.Name}");
        }
    }

    [Fact]
    public void The_last_row_of_a_table_loads_older_messages()
    {
        var parts = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Chat/SpareParts")!, ChatFrame.instance!.chatPanel.Transform);
        var view = ChatStage.Page.chatView;
        view.otherItemTemplate = parts.GetComponentInChildren<ChatOtherNewItem>(true);
        view.itemMoreTemplate = parts.GetComponentInChildren<KListViewItemMoreLoading>(true);
        int loaded = ChatManager.instance.GetChatListByType(1, default).Count;
        view.UpdateChatList([.. List.data!.Take(1).Cast<ChatVO>()], 1);
        var table = parts.GetComponentInChildren<KListView>()!;
        table.numOfRows = view.GetTotalNum;
        table.heightForRowAtIndexPath = view.GetHeight;
        table.itemForRowAtIndexPath = view.ItemForRowAtIndexPath;
        table.ReloadData();
        Assert.IsType<KListViewItemMoreLoading>(table.VisibleItems[1]);
        _world.Step(10);
        Assert.True(ChatManager.instance.GetChatListByType(1, default).Count > loaded);
    }

    [Fact]
    public void The_system_text_field_of_ios_lifts_the_input_bar_and_its_send_key_empties_it()
    {
        var bar = ChatStage.Page.chatView.bottomView;
        bar.InitIOSInput();
        bar.InitIOSInput(); // hears the keyboard once, however often it is called
        var native = bar.txtInput.GetComponent<IosNativeInput>()!;
        float rest = bar.Transform.LocalPosition.Y, keyboard = Screen.Height / 4f;
        native.mKeyboardWillShowHandler!(keyboard);
        _world.Step(20);
        Assert.Equal(rest + UiUtils.screenHeight / 4f, bar.Transform.LocalPosition.Y, 2f);
        native.mKeyboardWillHideHandler!();
        _world.Step(20);
        Assert.Equal(rest, bar.Transform.LocalPosition.Y, 1f);

        bar.txtInput.value = "typed";
        bar.OnSendButtonClicked();
        Assert.Equal(("", false), (bar.txtInput.value, bar.btnSend.isEnabled));
        bar.InputEnabled = false;
        Assert.False(native.Enabled);
    }
}
