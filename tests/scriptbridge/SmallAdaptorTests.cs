using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Cinderhold.Tests.Resources;
using Communication;
using Ketch.Patterns;
using Xunit;
using ZAD.Framework.FSM;
using ZAD.Framework.Threading;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>Tests script classes that take the place of the client's small interfaces and base classes.</summary>
public sealed class SmallAdaptorTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    private static T Make<T>(string type, params object[] args) where T : class =>
        (T)ScriptHost.Domain.LoadedTypes[type].CreateInstance(args).NativeInstance!;

    private static List<string> Told => (List<string>)ScriptHost.Domain.LoadedTypes["Diary"].GetField("Lines")!.GetValue(null)!;

    [Fact]
    public void Records_have_the_values_of_their_scripts()
    {
        var prize = Make<IRankRewards>("Prize");
        Assert.Equal((1, 3, "gold"), (prize.Start, prize.End, prize.RewardObjects));
        var product = Make<IPlatformPayProduct>("Product");
        Assert.Equal(("pack", true), (product.id, product.isSubscription));
        var errand = Make<IAsynchronousRequest>("Errand");
        errand.Ticket = 8;
        Assert.Equal((8, 6), (errand.Ticket, Make<IPopupMenuData>("Spot").menuType));
        Assert.Equal("False 0 2", _host.Run("SmallModels", "Count"));

        var supply = Make<IResourceUnit>("Supply");
        Assert.Equal(("unit", false), (supply.id, supply.ImmedDestroy)); // the script is not asked for the second
        supply.ImmedDestroy = true;
        Assert.True(supply.ImmedDestroy);
        Make<ICommunicationMessageBroadcaster>("Crier").Broadcast("news", 1);
        Assert.Equal(["news 1"], Told);
    }

    [Fact]
    public void A_script_component_hangs_among_native_ones()
    {
        var owner = new SceneObject("mask");
        Assert.Equal("3 veil True True", _host.Run("SmallModels", "Hang", owner));
        Assert.IsType<MaskContextAdpater.Adaptor>(owner.GetComponent<MaskContext>());
    }

    [Fact]
    public void Menus_and_batches_call_their_scripts()
    {
        var factory = Make<IPopupMenuItemFactory>("Bringer");
        Assert.Null(factory.CreateMenuItem());
        factory.DestroyMenuItem(null!);

        var slide = Make<IPopupMenuItemAnimation>("Slide");
        var place = new SceneObject("place");
        slide.speed = 2.5f;
        slide.target = place;
        Assert.Same(place, slide.target);
        IPopupMenuItemAnimation? ended = null;
        Assert.True(slide.PlayForward(2, animation => ended = animation));
        Assert.Same(slide, ended);
        Assert.False(slide.PlayBackward(2, null));
        slide.GoFront();
        slide.GoEnd();

        var batch = Make<IBatchRenderContext>("Batch");
        Assert.Equal((true, false), (batch.active, batch.supportGPUInstance));
        batch.OnGPUInstanceRender();
        batch.OnNormalRender();
        Assert.Equal(["create", "destroy True", "front 2.5", "end", "instances", "one by one"], Told);
    }

    [Fact]
    public void Popups_and_their_actions_call_their_scripts()
    {
        var placard = Make<IPopupView>("Placard");
        Assert.Equal((44, null, 0, null, false),
            (placard.popupId, placard.popupName, placard.panels.Length, placard.mainPanel, placard.maskInteractive));
        placard.maskInteractive = true;
        Assert.True(placard.maskInteractive);
        bool isClicked = false;
        placard.onMaskClick = () => isClicked = true;
        placard.onMaskClick!();
        Assert.True(isClicked);
        placard.BeforeEnter();
        placard.Dispose();

        var chime = Make<BasePopupAction>("Chime");
        chime.ExecuteBeforeShow(null, placard, null);
        chime.ExecuteAfterHide(null, placard, null);
        chime.Refresh(placard, null);
        Make<AbstractPopupView>("Bill").BeforeEnter();
        Assert.Equal(["before enter", "disposed", "chime True", "refresh", "bill", "do before enter"], Told);
    }

    [Fact]
    public void States_nodes_and_commands_run_their_scripts()
    {
        var machine = new StateMachine();
        machine.AddState(Make<State>("Prowl", 1), true);
        machine.AddState(Make<State>("Prowl", 2), false);
        machine.Start();
        machine.Update();
        Assert.Equal(["enter 1 from -9999", "exit 1", "enter 2 from 1", "execute 2"], Told);

        Told.Clear();
        var twig = Make<BehaviorNode>("Twig");
        twig.Start();
        Assert.True(twig.IsActive);
        twig.Stop();
        Assert.False(twig.IsActive);
        Make<BaseCommand>("March").Execute(new Notification("go", 3, null));
        Assert.Equal(["start", "stop", "stopped False", "march go 3"], Told);
    }

    [Theory]
    [InlineData("Poster", "Wall", "ask UITexture/Roof, set Wall")]
    [InlineData("PlainPoster", "Roof", "")]
    public void A_script_picture_chooses_what_it_shows(string type, string shown, string told)
    {
        string drawing = PackedContent.OfGame("art/ui/button-normal.svg");
        using var game = new GameBundles(("bundles/UITexture/Roof.svg", drawing), ("bundles/UITexture/Wall.svg", drawing));
        using var host = new ScriptHost();
        var widget = new SceneObject("picture").AddComponent<TextureWidget>();
        var poster = Make<AsyncTexture>(type);
        poster.InitInfo(widget, "", false, null, false);
        poster.path = "UITexture/Roof";
        game.Until(() => widget.mainTexture != null);
        Assert.Equal((shown, told), (widget.mainTexture!.Name, string.Join(", ", Told)));
        poster.Dispose();
        Assert.Null(widget.mainTexture);
    }
}
