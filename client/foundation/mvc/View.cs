using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Ketch.Core;

/// <summary>
/// Delivers each notification at once to the observers of its name, in the order they registered. Observers may come
/// and go meanwhile: that counts from the next notification on.
/// </summary>
public class View : IView
{
    private const string MarkAllHiddenViewRecyclable = "MarkAllHiddenViewRecyclable";

    private static volatile IView? m_instance;
    private static readonly Lock m_staticSyncRoot = new();
    private static readonly Stack<List<IObserver>> _cachedObservers = new(2);

    private readonly Dictionary<string, IMediator> m_mediatorMap = [];
    private readonly Dictionary<string, List<IObserver>> m_observerMap = [];
    private readonly Dictionary<string, bool> m_mediatorActiveMap = [];
    private readonly Dictionary<string, bool> m_mediatorDontRecycleOnceMap = [];
    private readonly Dictionary<string, IList<string>> m_mediatorAndNotificationMap = [];
    private readonly Lock m_syncRoot = new();

    protected View() => InitializeView();

    public static IView Instance
    {
        get
        {
            if (m_instance == null)
                lock (m_staticSyncRoot) m_instance ??= new View();
            return m_instance;
        }
    }

    /// <summary>Forgets all mediators and observers.</summary>
    public static void ResetStatic() => m_instance = null;

    public virtual void RegisterObserver(string notificationName, IObserver observer)
    {
        lock (m_syncRoot)
        {
            if (!m_observerMap.TryGetValue(notificationName, out var observers))
                m_observerMap.Add(notificationName, observers = []);
            observers.Add(observer);
        }
    }

    public virtual void NotifyObservers(INotification notification)
    {
        if (notification.Cancelled)
        {
            notification.Dispose();
            return;
        }

        if (BorrowObservers(notification.Name) is { } observers)
        {
            foreach (var observer in observers)
            {
                if (observer.NotifyContext is IMediator mediator && !IsHeardBy(mediator, notification.Name)) continue;
                observer.NotifyObserver(notification);
                if (notification.Cancelled) break;
            }

            lock (m_syncRoot)
            {
                observers.Clear();
                _cachedObservers.Push(observers);
            }
        }

        notification.Dispose();
    }

    public virtual void RemoveObserver(string notificationName, object notifyContext)
    {
        lock (m_syncRoot)
        {
            if (!m_observerMap.TryGetValue(notificationName, out var observers)) return;
            var index = observers.FindIndex(observer => observer.CompareNotifyContext(notifyContext));
            if (index >= 0) observers.RemoveAt(index);
            if (observers.Count == 0) m_observerMap.Remove(notificationName);
        }
    }

    public virtual void RegisterMediator(IMediator mediator)
    {
        var name = mediator.MediatorName;
        lock (m_syncRoot)
        {
            if (!m_mediatorMap.TryAdd(name, mediator))
            {
                Log.Error("repeated mediator :" + name);
                return;
            }

            m_mediatorActiveMap[name] = false;
            m_mediatorDontRecycleOnceMap[name] = false;
            var interests = mediator.ListNotificationInterests();
            m_mediatorAndNotificationMap[name] = mediator.ListNotificationIgnorWhenInactive();
            if (interests.Count > 0)
            {
                var observer = new Observer(mediator.HandleNotification, mediator);
                foreach (var interest in interests) RegisterObserver(interest, observer);
            }
        }

        mediator.OnRegister();
        mediator.UpdateKetchMediatorActive();
    }

    public virtual IMediator? RetrieveMediator(string mediatorName)
    {
        lock (m_syncRoot) return m_mediatorMap.GetValueOrDefault(mediatorName);
    }

    public virtual IMediator? RemoveMediator(string mediatorName)
    {
        IMediator? mediator;
        lock (m_syncRoot)
        {
            if (!m_mediatorMap.TryGetValue(mediatorName, out mediator)) return null;
            foreach (var interest in mediator.ListNotificationInterests()) RemoveObserver(interest, mediator);
            m_mediatorMap.Remove(mediatorName);
            m_mediatorActiveMap.Remove(mediatorName);
            m_mediatorDontRecycleOnceMap.Remove(mediatorName);
            m_mediatorAndNotificationMap.Remove(mediatorName);
        }

        mediator.OnRemove();
        return mediator;
    }

    public virtual bool HasMediator(string mediatorName)
    {
        lock (m_syncRoot) return m_mediatorMap.ContainsKey(mediatorName);
    }

    public virtual void UpdateMediatorActive(string mediatorName, bool isActive)
    {
        lock (m_syncRoot) m_mediatorActiveMap[mediatorName] = isActive;
    }

    public virtual void UpdateMediatorDontRecycleOnce(string mediatorName, bool isRecycleOnce)
    {
        lock (m_syncRoot) m_mediatorDontRecycleOnceMap[mediatorName] = isRecycleOnce;
    }

    public void Update()
    {
    }

    /// <summary>For derived views to add their own set-up.</summary>
    protected virtual void InitializeView()
    {
    }

    // Screens, guides and the map notify all the time: the copy that a delivery walks comes from a pool.
    private List<IObserver>? BorrowObservers(string notificationName)
    {
        lock (m_syncRoot)
        {
            if (!m_observerMap.TryGetValue(notificationName, out var observers)) return null;
            if (!_cachedObservers.TryPop(out var copy)) return [.. observers];
            copy.AddRange(observers);
            return copy;
        }
    }

    private bool IsHeardBy(IMediator mediator, string notificationName)
    {
        var name = mediator.MediatorName;
        lock (m_syncRoot)
        {
            if (!m_mediatorAndNotificationMap.TryGetValue(name, out var ignored)) return false;
            if (ignored.Contains(notificationName) && !m_mediatorActiveMap.GetValueOrDefault(name)) return false;
            return notificationName != MarkAllHiddenViewRecyclable
                || m_mediatorDontRecycleOnceMap.GetValueOrDefault(name, true);
        }
    }
}
