using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Google.Protobuf;
using Ketch.Patterns;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>Tests script classes that native code uses through their native base classes and interfaces.</summary>
public sealed class ModelAdaptorTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    private static T Make<T>(string type) where T : class => (T)ScriptHost.Domain.LoadedTypes[type].CreateInstance().NativeInstance!;

    private static T Static<T>(string type, string name) => (T)ScriptHost.Domain.LoadedTypes[type].GetField(name)!.GetValue(null)!;

    [Fact]
    public void A_script_mediator_hears_what_it_asks_for()
    {
        var loud = Make<Mediator>("LoudMediator");
        Assert.Equal("Loud", loud.MediatorName);
        Assert.Equal(["bell"], loud.ListNotificationInterests());
        loud.HandleNotification(new Notification("bell"));
        Assert.Throws<InvalidOperationException>(() => loud.HandleNotification(new Notification("bad")));
        loud.HandleNotification(new Notification("bell")); // the failure before leaves nothing behind
        Assert.Equal(["bell", "bad", "bell"], Static<List<string>>("LoudMediator", "Heard"));

        var louder = Make<Mediator>("LouderMediator");
        Assert.Equal("Mediator", louder.MediatorName);
        Assert.Equal(["bell"], louder.ListNotificationInterests());
    }

    [Fact]
    public void What_a_script_class_leaves_out_is_native()
    {
        var lines = new List<string>();
        void Note(string text, string trace, LogKind kind) => lines.Add($"{kind} {text}");
        Log.Written += Note;
        try
        {
            var quiet = Make<Mediator>("QuietMediator");
            quiet.HandleNotification(new Notification("bell"));
            Assert.Equal("Mediator", quiet.MediatorName);
            Assert.Empty(quiet.ListNotificationInterests());
            Assert.Equal(["Error HandleNotification notification:bell"], lines);
        }
        finally
        {
            Log.Written -= Note;
        }

        var proxy = Make<Proxy>("QuietProxy");
        Assert.Null(proxy.Data);
        proxy.Data = lines;
        Assert.Same(lines, proxy.Data);
        Assert.Equal("Proxy", proxy.ProxyName);
    }

    [Fact]
    public void A_script_proxy_takes_messages_until_it_is_removed()
    {
        var mailbox = Make<BaseProxy>("Mailbox");
        var letter = Make<IGameProtocol>("Letter");
        mailbox.OnRegister();
        mailbox.HandleMessage(letter, 0);
        mailbox.RegisterMessageHandler("letter", _ => throw new InvalidOperationException("torn"));
        mailbox.HandleMessage(letter, 0);
        Assert.StartsWith("type:Mailbox torn ", Assert.Single(_host.World.Errors));
        mailbox.OnRemove();
        mailbox.HandleMessage(letter, 0);
        Assert.Equal("12 removed", Static<string>("Mailbox", "Log"));
        Assert.Equal(("letter", "Letter"), (letter.signature, letter.ToString()));

        var bytes = new MemoryStream();
        using (var writer = new CodedOutputStream(bytes, leaveOpen: true)) letter.Encode(writer);
        Assert.Equal([12], bytes.ToArray());
        Assert.Throws<NotSupportedException>(() => letter.Decode(new CodedInputStream([])));
    }

    [Fact]
    public void Later_calls_are_found_under_their_interfaces_name_alone()
    {
        var facade = Make<ICommunicationUpdateFacade>("LaterCalls");
        var called = new List<object?>();
        var updator = facade.CallOnceMethod(2, called.Add, "two")!;
        facade.CallOnceMethod(2f, called.Add, "two");
        Assert.Equal(["two frames", "two seconds"], called);
        Assert.True(updator.active);
        updator.active = false;
        Assert.False(updator.active);
        Assert.Null(facade.AddFrameLimitUpdatorMethod(1, called.Add, null));
        facade.HandleMessage("x", 77);
        Assert.EndsWith("77", Static<string>("Mailbox", "Log"));
    }

    [Fact]
    public void A_script_popup_takes_part_in_the_stack()
    {
        var notice = Make<AbstractPopupView>("Notice");
        bool told = false;
        notice.beforeEnter += () => told = true;
        notice.BeforeEnter(); // the script does not call its base
        notice.AfterEnter();
        Assert.False(told);
        Assert.Equal("before after", Static<string>("Notice", "Log"));
        Assert.IsType<ShrinkPopupAnimation>(notice.popupAnimation);
        Assert.Same(notice.popupAnimation, notice.popupAnimation);
        Assert.Equal((10, "MaskPanel"), (Make<AddMaskPopupAction>("DeepMask").ZMaskIncrement, Make<AddMaskPopupAction>("DeepMask").maskPanelName));
    }

    [Fact]
    public void A_script_popup_is_shown_in_its_template()
    {
        AbstractPopupView.ResetStatic();
        var layer = new SceneObject("layer").AddComponent<Panel>();
        var root = new SceneObject("notice");
        root.AddComponent<Panel>();
        root.AddComponent<ScriptViewSkin>();
        var notice = (IPopupView)ScriptHost.Domain.LoadedTypes["Notice"].CreateInstance(root).NativeInstance!;
        var popups = new DefaultPopupFacadeImplement(layer, [], 0, new Cinderhold.Scenes.UpdateCalls());
        popups.AddPopup(notice, 1, PopupQueueMode.NoQueue, null);
        Assert.Equal((1, "notice", 10014, true), (notice.popupId, notice.popupName, notice.mainPanel!.depth, notice.maskInteractive));
        popups.Clear();
        _host.World.Step();
        Assert.True(root.IsDestroyed);
    }

    [Fact]
    public void A_script_menu_has_its_items_and_hears_its_clicks()
    {
        var menu = Make<AbstractPopupMenu>("TownMenu");
        Assert.Equal(4, menu.menuType);
        Assert.Equal([("build", 9), ("leave", 9)], menu.GetMenuItemDataList(null!).Select(item => (item.id, item.type)));
        Assert.True(menu.OnMenuItemClick(0, null!, null!, null!, true));
        Assert.False(menu.OnMenuItemClick(1, null!, null!, null!, true));
        menu.ArrangeItems([]);
        menu.OnHide([]);
        Assert.Equal("0 ", Static<string>("TownMenu", "Log"));
    }

    [Fact]
    public void A_behavior_tree_runs_script_tasks()
    {
        var task = (BehaviorNode)ScriptHost.Domain.LoadedTypes["Countdown"].CreateInstance("three").NativeInstance!;
        task.Start();
        Assert.Equal("start stopped True", Static<string>("Countdown", "Log"));
        Assert.False(task.IsActive);
        Assert.Equal("Adaptor three", task.ToString());
    }

    [Theory]
    [InlineData("", false, "public567")] // too short: the script is not asked
    [InlineData("Bob", false, "not Bob")]
    [InlineData("Bea", true, null)]
    [InlineData("ééééé1", false, "public568")] // wide characters count twice
    public void A_script_judges_what_a_player_types(string text, bool isValid, string? error)
    {
        Language.ResetStatic(); // without texts, a message is its key
        var validator = Make<BaseInputValidator>("ShortNames");
        Assert.Equal(isValid, validator.IsValid(text, out string? told));
        if (error == null) Assert.Null(told);
        else Assert.Contains(error, told);
    }

    [Fact]
    public void Script_collections_iterators_and_comparers_serve_the_class_library()
    {
        Assert.Equal([1, 2], Make<IEnumerable>("Steps").Cast<int>());
        Assert.Equal([1, 2], ((IEnumerable)_host.Run("Models", "Iterate")!).Cast<int>());
        var numbers = new ArrayList { 2, 3, 1 };
        numbers.Sort(Make<IComparer>("Backwards"));
        Assert.Equal([3, 2, 1], numbers.Cast<int>());
        var flock = (List<ProtocolAdapter.Adaptor>)_host.Run("Models", "Flock")!;
        Assert.Equal([12, 12], flock.Select(letter => letter.messageCode));
    }

    [Fact]
    public void Iterators_without_a_member_give_its_default()
    {
        var nothing = ScriptHost.Domain.LoadedTypes["Steps"].CreateInstance();
        Assert.Equal((0, 0L, "", 0L), (new IEnumeratorIntAdapter.Adaptor(nothing).Current, new IEnumeratorInt64Adapter.Adaptor(nothing).Current,
            new IEnumeratorStringAdapter.Adaptor(nothing).Current, new IEnumeratorKeyValuePairAdapter.Adaptor(nothing).Current.Key));
        Assert.Equal(0, ((IEnumerator)new IEnumeratorInt64Adapter.Adaptor(nothing)).Current);
        Assert.Null(((IEnumerator)new IEnumeratorKeyValuePairAdapter.Adaptor(nothing)).Current);
        Assert.False(new IEnumeratorAdapter.Adaptor(nothing).MoveNext());
        Assert.Equal(0, new IComparerAdapter.Adaptor(nothing).Compare(1, 2));
        Assert.Equal((-1, 0), (new ICoordinateVOAdapter.Adaptor(nothing).type, new ICoordinateVOAdapter.Adaptor(nothing).x));
    }
}
