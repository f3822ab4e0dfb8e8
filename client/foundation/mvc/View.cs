/*
 * Delivers notifications through two maps: one from a notification's name to an array of
 * observers, one from a mediator's name to its state. RegisterMediator creates a state and one
 * observer that shares it, and enters that observer under each name of interest. NotifyObservers
 * walks the array and asks the state whether the mediator hears the name, so a changed flag takes
 * effect without a new registration. Changes to both maps are made under one lock, while a
 * delivery reads the observer array without it.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Ketch.Core;

/// <summary>
/// Delivers each notification at once, to the observers of its name in the order of their registration. Observers that are added or
/// removed meanwhile count from the next notification on.
/// </summary>
public class View : IView
{
    private const string MarkAllHiddenViewRecyclable = "MarkAllHiddenViewRecyclable";

    private static volatile IView? m_instance;
    private static readonly Lock m_staticSyncRoot = new();

    /// <summary>
    /// Read and changed only under m_syncRoot.
    /// </summary>
    private readonly Dictionary<string, MediatorState> m_mediatorMap = [];

    // Notifications are frequent and changes of observers are rare. So a change creates a new array, and a delivery can use the old
    // one without a copy or a lock.
    private readonly ConcurrentDictionary<string, IObserver[]> m_observerMap = [];

    /// <summary>
    /// The same thread may enter this lock again, which RegisterMediator relies on: it calls Find,
    /// RemoveMediator and RegisterObserver while holding it.
    /// </summary>
    private readonly Lock m_syncRoot = new();

    protected View() => InitializeView();

    public static IView Instance
    {
        get
        {
            // The first check avoids the lock once the instance exists; the assignment under the
            // lock checks again, so that two threads arriving together create one view.
            if (m_instance == null)
                lock (m_staticSyncRoot) m_instance ??= new View();
            return m_instance;
        }
    }

    /// <summary>Removes all mediators and observers.</summary>
    public static void ResetStatic() => m_instance = null;

    public virtual void RegisterObserver(string notificationName, IObserver observer)
    {
        // The lock keeps two changes from building on the same old array, which would lose one of
        // them. An observer that is registered twice is also called twice.
        lock (m_syncRoot)
            m_observerMap[notificationName] = [.. m_observerMap.GetValueOrDefault(notificationName, []), observer];
    }

    public virtual void NotifyObservers(INotification notification)
    {
        var name = notification.Name;
        // A notification that arrives already cancelled reaches no observer but is still disposed
        // below.
        if (!notification.Cancelled && m_observerMap.TryGetValue(name, out var observers))
        {
            foreach (var observer in observers)
            {
                // Most observers are mediators, which are called directly to save time.
                if (observer is MediatorObserver { State.IsRegistered: true } screen)
                {
                    // A mediator that is removed during this delivery is still in the array, but
                    // its IsRegistered is false. It then goes to IsHeard, which finds no state
                    // under its name and skips it, unless that name has been registered again.
                    if (screen.State.Hears(name)) screen.Handle(notification);
                }
                else if (IsHeard(observer, name))
                {
                    observer.NotifyObserver(notification);
                }

                if (notification.Cancelled) break;
            }
        }

        notification.Dispose();
    }

    public virtual void RemoveObserver(string notificationName, object notifyContext)
    {
        lock (m_syncRoot)
        {
            if (!m_observerMap.TryGetValue(notificationName, out var observers)) return;
            // Removes the first match only, so a context that was registered twice must be removed
            // twice. With [A, B, C] and a match at index 1, the new array is [A, C]; when the last
            // observer goes, the name goes too.
            var index = Array.FindIndex(observers, observer => observer.CompareNotifyContext(notifyContext));
            if (index < 0) return;
            if (observers.Length == 1) m_observerMap.TryRemove(notificationName, out _);
            else m_observerMap[notificationName] = [.. observers[..index], .. observers[(index + 1)..]];
        }
    }

    public virtual void RegisterMediator(IMediator mediator)
    {
        lock (m_syncRoot)
        {
            var state = new MediatorState(mediator);
            // Scripts that were loaded anew take the places of the old ones.
            if (Find(mediator.MediatorName) is { Mediator: ScriptAdaptorInstance { ScriptObject.Type.Domain.IsOver: true } })
                RemoveMediator(mediator.MediatorName);
            // If the name is still taken, the earlier mediator stays, and the new one gets no
            // observers and no OnRegister call.
            if (!m_mediatorMap.TryAdd(mediator.MediatorName, state))
            {
                Log.Error("repeated mediator :" + mediator.MediatorName);
                return;
            }

            var interests = mediator.ListNotificationInterests();
            // Copied once, so later changes to the mediator's list have no effect on this
            // registration.
            state.IgnoredWhenInactive = [.. mediator.ListNotificationIgnorWhenInactive()];
            if (interests.Count > 0)
            {
                // One observer serves all the names, so the flags in the state apply to each of
                // them at once.
                var observer = new MediatorObserver(state);
                foreach (var interest in interests) RegisterObserver(interest, observer);
            }
        }

        // Called outside the lock, when the mediator can already be found by name and receive
        // notifications.
        mediator.OnRegister();
        mediator.UpdateKetchMediatorActive();
    }

    public virtual IMediator? RetrieveMediator(string mediatorName) => Find(mediatorName)?.Mediator;

    public virtual IMediator? RemoveMediator(string mediatorName)
    {
        MediatorState? state;
        lock (m_syncRoot)
        {
            if (!m_mediatorMap.TryGetValue(mediatorName, out state)) return null;
            // Uses the mediator as the context, which is what MediatorObserver passed to its base.
            foreach (var interest in state.Mediator.ListNotificationInterests()) RemoveObserver(interest, state.Mediator);
            m_mediatorMap.Remove(mediatorName);
            // Stops the direct call in deliveries that still walk an older array.
            state.IsRegistered = false;
        }

        state.Mediator.OnRemove();
        return state.Mediator;
    }

    public virtual bool HasMediator(string mediatorName) => Find(mediatorName) != null;

    public virtual void UpdateMediatorActive(string mediatorName, bool isActive)
    {
        // An unknown name is ignored, so a flag that is set before registration is lost.
        if (Find(mediatorName) is { } state) state.IsActive = isActive;
    }

    public virtual void UpdateMediatorDontRecycleOnce(string mediatorName, bool isRecycleOnce)
    {
        if (Find(mediatorName) is { } state) state.IsRecycledOnce = isRecycleOnce;
    }

    public void Update()
    {
    }

    /// <summary>Derived views can add their own initialization here.</summary>
    protected virtual void InitializeView()
    {
    }

    private MediatorState? Find(string mediatorName)
    {
        lock (m_syncRoot) return m_mediatorMap.GetValueOrDefault(mediatorName);
    }

    /// <summary>
    /// An observer whose context is no mediator hears everything. One with a mediator as context
    /// follows the flags registered under that mediator's name, and hears nothing if there are
    /// none.
    /// </summary>
    private bool IsHeard(IObserver observer, string notification) =>
        observer.NotifyContext is not IMediator mediator || Find(mediator.MediatorName)?.Hears(notification) == true;

    private sealed class MediatorState(IMediator mediator)
    {
        public readonly IMediator Mediator = mediator;
        public string[] IgnoredWhenInactive = [];
        /// <summary>
        /// A new state is inactive, so the ignored names stay unheard until UpdateMediatorActive
        /// sets the flag.
        /// </summary>
        public bool IsRegistered = true, IsActive, IsRecycledOnce;

        /// <summary>
        /// Both conditions must hold. With IgnoredWhenInactive = ["A"], an inactive mediator hears
        /// "B" but not "A", and an active one hears both. MarkAllHiddenViewRecyclable additionally
        /// needs IsRecycledOnce, which starts as false and is not reset by a delivery.
        /// </summary>
        public bool Hears(string notification) =>
            (IsActive || IgnoredWhenInactive.Length == 0 || !IgnoredWhenInactive.Contains(notification))
            && (IsRecycledOnce || notification != MarkAllHiddenViewRecyclable);
    }

    private sealed class MediatorObserver(MediatorState state) : Observer(state.Mediator.HandleNotification, state.Mediator)
    {
        public readonly MediatorState State = state;
        public readonly NotificationDelegate Handle = state.Mediator.HandleNotification;
    }
}
