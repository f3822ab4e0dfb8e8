/*
 * Measures what it costs to reach ten listeners by typed events, by notifications to observers and
 * by notifications to mediators. A plain multicast delegate with ten handlers is the measure for
 * the time of all three. Run clears the static event manager and view, registers the listeners,
 * and then times local functions that send in a loop. All handlers add to the same static sum.
 */
using System;
using System.Collections.Generic;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold.Benchmarks;

/// <summary>Compares events with ten listeners to a delegate that calls ten methods.</summary>
public sealed class Events : Bench
{
    /// <summary>
    /// One round of any loop makes 100,000 sends to ten listeners, thus a million handler calls.
    /// </summary>
    private const int Sends = 100_000, Listeners = 10;

    private static long _sum;

    public override string About => "typed events and notifications to ten listeners";

    private sealed class Hit : ZGameEventBase<Hit>
    {
        public int Damage;

        /// <summary>
        /// Create() without an argument is the inherited method. Damage is set after it each time,
        /// so the listeners never depend on a value that the instance had before.
        /// </summary>
        public static Hit Create(int damage)
        {
            var hit = Create();
            hit.Damage = damage;
            return hit;
        }
    }

    private sealed class Told
    {
        public int Damage;
    }

    private sealed class Screen(string name) : Mediator(name)
    {
        public override IList<string> ListNotificationInterests() => ["Seen"];
        public override void HandleNotification(INotification notification) => _sum += ((Told)notification.Body!).Damage;
    }

    public override void Run()
    {
        // Listeners from earlier code would add to the work and distort the comparison with
        // exactly ten handlers.
        ZEventManager.RemoveAllListeners();
        View.ResetStatic();
        Action<Told>? plain = null;
        for (int i = 0; i < Listeners; i++)
        {
            plain += told => _sum += told.Damage;
            ZEventManager.Listen<Hit>(hit => _sum += hit.Damage);
            View.Instance.RegisterObserver("Hit", new Observer(hit => _sum += ((Told)hit.Body!).Damage, this));
        }

        // One body serves all sends, so the memory figures show the cost of sending and not of
        // creating it.
        var body = new Told { Damage = 1 };
        void Plain()
        {
            for (int i = 0; i < Sends; i++) plain!(body);
        }

        void Typed()
        {
            for (int i = 0; i < Sends; i++) ZEventManager.Send(Hit.Create(1));
        }

        var facade = ApplicationFacade.instance;
        void Notifications()
        {
            for (int i = 0; i < Sends; i++) facade.SendNotification("Hit", body);
        }

        // There are enough rounds for the compiler to finish its optimization before the median one.
        AtMost("typed events, time", Ratio(Typed, Plain, rounds: 201), 4, "x");
        AtMost("typed events, memory", Bytes(Typed), 0, " B");
        AtMost("notifications, time", Ratio(Notifications, Plain, rounds: 201), 4, "x");
        AtMost("notifications, memory", Bytes(Notifications), 0, " B");

        // The mediators listen to "Seen" and the observers above to "Hit", so neither group runs
        // in the other's measurement. Each mediator gets its own name, from "screen 0" to "screen
        // 9".
        for (int i = 0; i < Listeners; i++) facade.RegisterMediator(new Screen("screen " + i));
        void ToScreens()
        {
            for (int i = 0; i < Sends; i++) facade.SendNotification("Seen", body);
        }

        AtMost("notifications to mediators, time", Ratio(ToScreens, Plain, rounds: 201), 4, "x");
        AtMost("notifications to mediators, memory", Bytes(ToScreens), 0, " B");
    }
}
