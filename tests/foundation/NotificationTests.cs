/*
 * Checks how notifications travel from the facade to observers, mediators, commands and proxies,
 * including cancelling, holding back and reuse of the notification objects. Most tests register
 * recorders through Observe, send something through Game and compare the text from Heard. The
 * facade, controller and view are static, so Restart clears them before and after each test, while
 * World collects logged errors and moves time on for delayed messages.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Communication;
using Google.Protobuf;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class NotificationTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _heard = [];

    public NotificationTests() => Restart();

    public void Dispose()
    {
        Restart();
        // Needed for the proxy test, which installs its own communication in the static NetFacade.
        NetFacade.ResetStatic();
        _world.Dispose();
    }

    private static void Restart()
    {
        ApplicationFacade.ResetStatic();
        Facade.ResetStatic();
        Controller.ResetStatic();
        View.ResetStatic();
    }

    private static ApplicationFacade Game => ApplicationFacade.instance;

    /// <summary>
    /// Returns what came in since the last call and empties the list, so each check covers only its
    /// own stretch.
    /// </summary>
    private string Heard()
    {
        var heard = string.Join(" ", _heard);
        _heard.Clear();
        return heard;
    }

    /// <summary>
    /// Notes name and body before it runs the extra action, so a notification is on record even if
    /// that action throws. A null body adds nothing: "N12" is N1 with the body 2. The test itself
    /// is the context, by which RemoveObserver finds the observer again.
    /// </summary>
    private void Observe(string name, Action<INotification>? then = null) =>
        View.Instance.RegisterObserver(name, new Observer(n =>
        {
            _heard.Add(n.Name + n.Body);
            then?.Invoke(n);
        }, this));

    /// <summary>
    /// A mediator with three interests, of which N1 is to be ignored while it is inactive. It also
    /// records being registered and removed.
    /// </summary>
    private sealed class Screen(string name, List<string> heard) : Mediator(name)
    {
        public override IList<string> ListNotificationInterests() => ["N1", "N2", "MarkAllHiddenViewRecyclable"];
        public override IList<string> ListNotificationIgnorWhenInactive() => ["N1"];
        public override void HandleNotification(INotification notification) => heard.Add($"{MediatorName}:{notification.Name}");
        public override void OnRegister() => heard.Add($"{MediatorName}+");
        public override void OnRemove() => heard.Add($"{MediatorName}-");
    }

    private void SendAll()
    {
        foreach (var name in new[] { "N1", "N2", "MarkAllHiddenViewRecyclable" }) Facade.implement.NotifyObservers(new Notification(name));
    }

    [Fact]
    public void A_mediator_hears_what_its_state_lets_through()
    {
        var screen = new Screen("shop", _heard);
        Game.RegisterMediator(screen);
        Game.RegisterMediator(new Screen("shop", _heard));
        // The second mediator of the same name is refused with an error; its OnRegister never
        // runs, so "shop+" is heard once.
        Assert.Equal(["repeated mediator :shop"], _world.Errors);
        SendAll();
        Assert.Equal("shop+ shop:N2", Heard());

        View.Instance.UpdateMediatorActive("shop", true);
        screen.UpdateMediatorDontRecycleOnce(true);
        // With the mediator active and its recycling put off, the two names that were withheld in
        // the first round arrive too.
        SendAll();
        Assert.Equal("shop:N1 shop:N2 shop:MarkAllHiddenViewRecyclable", Heard());

        // An observer that another one removes during a notification does not receive that notification any more.
        Game.RemoveMediator("shop");
        // This observer is registered before the mediator returns, so it is served first and
        // removes the mediator while N1 is still under way.
        Observe("N1", _ => Game.RemoveMediator("shop"));
        Game.RegisterMediator(screen);
        View.Instance.UpdateMediatorActive("shop", true);
        SendAll();
        Assert.Equal("shop- shop+ N1 shop-", Heard());
        Assert.Null(Game.RemoveMediator("shop"));
    }

    [Fact]
    public void An_observer_may_cancel_a_notification_and_change_who_hears_the_next()
    {
        Observe("N", n => { if (n.Body is 1) n.Cancelled = true; });
        Observe("N", n => { if (n.Body is 2) Observe("N"); });
        Game.SendNotification("N", 1);
        // The observer added during this delivery hears only the next one. Sending 1 is cancelled
        // after one observer, 2 reaches two and 3 reaches three.
        Game.SendNotification("N", 2);
        Game.SendNotification("N", 3);
        Assert.Equal("N1 N2 N2 N3 N3 N3", Heard());
        // Takes away one observer of this context, not all three, so two are left to hear 4.
        View.Instance.RemoveObserver("N", this);
        Game.SendNotification("N", 4);
        Assert.Equal("N4 N4", Heard());
    }

    [Fact]
    public void Held_notifications_come_once_for_each_name_with_the_newest_body()
    {
        foreach (var name in new[] { "N1", "N2", "N3" }) Observe(name);
        Game.cachedNotification = true;
        Game.SendNotification("N1", 1);
        Game.SendNotification("N2");
        Game.SendNotification("N3");
        Game.SendNotification("N1", 2);
        Game.SendNotification("N3", 3);
        Assert.Equal("", Heard());
        // Ending the hold delivers in the order of the latest sending for each name. N1 was sent
        // again after N2, so it moves behind it and carries 2.
        Game.cachedNotification = false;
        Assert.Equal("N2 N12 N33", Heard());

        Game.cachedNotification = true;
        Game.SendNotification("N1", 1);
        // Throws the held notifications away, so ending the hold delivers nothing.
        Game.ResetCache();
        Game.cachedNotification = false;
        Assert.Equal("", Heard());
    }

    [Fact]
    public void Observers_may_hold_notifications_back_again_while_the_held_ones_are_delivered()
    {
        Observe("Pause", _ =>
        {
            Game.cachedNotification = false; // ends the holding once more: nothing comes twice
            Game.cachedNotification = true;
            Game.SendNotification("Kept");
        });
        Observe("Broken", _ => throw new InvalidOperationException("no"));
        Observe("Kept");
        Game.cachedNotification = true;
        Game.SendNotification("Pause");
        Game.SendNotification("Broken");
        // Broken still belongs to the batch being delivered and arrives although Pause has turned
        // holding on again. Its exception is logged and does not come out of this assignment. Kept
        // was sent under the new hold and waits for the next release.
        Game.cachedNotification = false;
        Assert.Equal("Pause Broken", Heard());
        Assert.Equal(["InvalidOperationException: no"], _world.Errors);
        Game.cachedNotification = false;
        Assert.Equal("Kept", Heard());
    }

    [Fact]
    public void A_notification_object_is_used_again_and_never_by_two_senders()
    {
        var seen = new List<INotification>();
        Observe("N", n =>
        {
            seen.Add(n);
            if (n.Body is "again") Game.NotifyObservers(new Notification("N"));
            n.Cancelled = true;
        });
        // Clearing the body ends the recursion: the same observer is called again, finds null and
        // stops.
        Observe("M", n => { if (n.Body != null) { n.Body = null; Game.NotifyObservers(n); } });
        Game.SendNotification("N", 1);
        Game.SendNotification("N", 2);
        Assert.Same(seen[0], seen[1]);

        Game.SendNotification("M", 1); // passes its own notification on: it is disposed twice
        var one = ApplicationFacade.PooledNotification.Allocate("A", null, null);
        // If the double disposal had put the object into the pool twice, both calls would return
        // the same one and two senders would overwrite each other's values.
        Assert.NotSame(one, ApplicationFacade.PooledNotification.Allocate("B", null, null));
    }

    [Fact]
    public void A_message_is_also_a_notification_once_when_it_is_sent_or_due()
    {
        Observe("M");
        MessageDispatcher.Send("M", 1);
        MessageDispatcher.Send("M", 2, delay: 0.04f);
        MessageDispatcher.Send("M", 3, MessageDispatcher.NextUpdate);
        Assert.Equal("M1", Heard());
        // The message for the next update overtakes the one with the delay, although it was sent
        // later.
        _world.Step(5);
        Assert.Equal("M3 M2", Heard());
    }

    private sealed class Count : BaseCommand
    {
        /// <summary>
        /// Static because each delivery creates the commands anew; the test has to set both back to
        /// 0 before it counts.
        /// </summary>
        public static int Made, Done;
        public Count() => Made++;
        /// <summary>
        /// The body must be a boxed int; null or another type would throw here.
        /// </summary>
        public override void Execute(INotification notification) => Done += (int)notification.Body!;
    }

    private sealed class Both : MacroCommand
    {
        protected override void InitializeMacroCommand()
        {
            AddSubCommand(typeof(Count));
            AddSubCommand(typeof(Count));
        }
    }

    [Fact]
    public void Each_delivery_makes_a_new_command()
    {
        Count.Made = Count.Done = 0;
        Game.RegisterCommand("N", () => throw new InvalidOperationException("replaced"));
        Game.RegisterCommand("N", () => new Both());
        Game.SendNotification("N", 5);
        Game.SendNotification("N", 1);
        // Two deliveries with two subcommands each make 4 commands, and 2 * 5 + 2 * 1 = 12. The
        // first factory would have thrown, so the second registration has replaced it.
        Assert.Equal((4, 12), (Count.Made, Count.Done));
        Game.RemoveCommand("N");
        Game.SendNotification("N", 5);
        Assert.Equal((4, false), (Count.Made, Game.HasCommand("N")));
    }

    /// <summary>
    /// A message without content: only its signature matters for finding the handler.
    /// </summary>
    private sealed class Answer(string name) : IGameProtocol
    {
        public void Encode(CodedOutputStream writer) { }
        public void Decode(CodedInputStream reader) { }
        public int messageCode => 0;
        public string signature => name;
    }

    /// <summary>
    /// A registry that is itself a dictionary, so the test can count the handlers. Registering a
    /// signature again replaces its handler, and an unknown signature gives null.
    /// </summary>
    private sealed class Registry : Dictionary<string, ICommunicationMessageHandler>, ICommunicationMessageHandlerRegistry
    {
        public void RegistMessageHandler(string signatrue, ICommunicationMessageHandler handler) => this[signatrue] = handler;
        public void UnRegistMessageHandler(string signature) => Remove(signature);
        public ICommunicationMessageHandler? GetMessageHandler(string signature) => this.GetValueOrDefault(signature);
        public void Reset() => Clear();
    }

    [Fact]
    public void A_proxy_takes_the_server_messages_it_asked_for_until_it_is_removed()
    {
        var registry = new Registry();
        var factory = new DefaultCommunicationMessageFactory();
        // Must come before the proxy registers its handlers, since these are to end up in this
        // registry.
        NetFacade.instance.SetCommunication(new CommunicationManager(new SocketClient(factory), factory, registry, null, 0));
        var proxy = new BaseProxy("mail");
        Game.RegisterProxy(proxy);
        proxy.RegisterMessageHandler("Mail", m => _heard.Add(m.signature));
        proxy.RegisterMessageHandler("Broken", _ => throw new InvalidOperationException("torn"));
        // Mail is handled, Broken throws and is logged as a single error, and Other has no handler
        // and passes without effect.
        foreach (var signature in new[] { "Mail", "Broken", "Other" }) proxy.HandleMessage(new Answer(signature), 0);
        Assert.Equal("Mail", Heard());
        Assert.StartsWith("type:Cinderhold.BaseProxy torn ", Assert.Single(_world.Errors));
        Assert.Equal(2, registry.Count);
        // Removing the proxy also takes its handlers out of the registry; otherwise messages would
        // still reach a proxy nobody uses.
        Assert.Same(proxy, Game.RemoveProxy("mail"));
        Assert.Empty(registry);

        Observe("Other");
        var broadcaster = new NoHandlerMessageBroadcaster { enable = false };
        broadcaster.Broadcast("Other", 1);
        broadcaster.enable = true;
        broadcaster.Broadcast("Other", 2);
        Assert.Equal("Other2", Heard());
    }
}
