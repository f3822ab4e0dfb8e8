using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using EventUtils;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Chat;

/// <summary>What the chat can do, but neither our scripts nor our service ever ask of it.</summary>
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
        (list.TableHorizontal, list.direction, list.pivot, list.padding) = (isHorizontal, direction, pivot, new Vector2(2, 3));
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

        // A short talk hangs from the top of its view, a long one stands on its foot.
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
        Assert.Equal("Isa has beaten Maren.", ChatManager.instance.ParseMessage("push_2", parameters));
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
}
