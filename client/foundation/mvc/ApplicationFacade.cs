using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold.Engine;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>
/// The game's facade, which every notification passes. Notifications can be held back; then only the newest one of each name is
/// kept.
/// </summary>
public class ApplicationFacade : DefaultFacadeImpl
{
    private static readonly Lock m_staticSyncRoot = new();
    private static volatile ApplicationFacade? _instance;

    private readonly Dictionary<string, int> _cachedNotiMap = [];
    private List<INotification> _cachedNotiList = [];
    private bool _cachedNoti;

    // Every message is also sent as a notification.
    static ApplicationFacade() =>
        MessageDispatcher.Sent += message => instance.SendNotification(message.Type, message.Data);

    public static ApplicationFacade instance
    {
        get
        {
            if (_instance is { } made) return made;
            lock (m_staticSyncRoot)
            {
                if (_instance == null) Facade.implement = _instance = new ApplicationFacade();
                return _instance;
            }
        }
    }

    public static void ResetStatic()
    {
        _instance = null;
        PooledNotification.ResetStatic();
    }

    /// <summary>Whether notifications are held back. Setting it to false delivers the waiting ones.</summary>
    public bool cachedNotification
    {
        get => _cachedNoti;
        set
        {
            _cachedNoti = value;
            if (!value && _cachedNotiList.Count > 0) DeliverHeld();
        }
    }

    /// <summary>Stops holding notifications back and discards the waiting ones.</summary>
    public void ResetCache()
    {
        _cachedNoti = false;
        _cachedNotiList.Clear();
        _cachedNotiMap.Clear();
    }

    public override void NotifyObservers(INotification notification)
    {
        if (_cachedNoti) Hold(notification);
        else base.NotifyObservers(notification);
    }

    public override void SendNotification(string notificationName) => SendNotification(notificationName, null, null);

    public override void SendNotification(string notificationName, object? body) =>
        SendNotification(notificationName, body, null);

    public override void SendNotification(string notificationName, object? body, string? type) =>
        NotifyObservers(PooledNotification.Allocate(notificationName, body, type));

    // When two notifications have the same name, the first one keeps its type, takes the newer body and moves to the end.
    private void Hold(INotification notification)
    {
        if (!_cachedNotiMap.TryGetValue(notification.Name, out var index))
        {
            _cachedNotiMap.Add(notification.Name, _cachedNotiList.Count);
            _cachedNotiList.Add(notification);
            return;
        }

        var held = _cachedNotiList[index];
        held.Body = notification.Body;
        _cachedNotiList.RemoveAt(index);
        _cachedNotiList.Add(held);
        for (; index < _cachedNotiList.Count; index++) _cachedNotiMap[_cachedNotiList[index].Name] = index;
    }

    private void DeliverHeld()
    {
        // The list is replaced first, since an observer may hold notifications back again.
        var held = _cachedNotiList;
        _cachedNotiList = [];
        _cachedNotiMap.Clear();
        foreach (var notification in held)
        {
            try
            {
                base.NotifyObservers(notification);
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
            }
        }
    }

    /// <summary>A notification object that is reused after its delivery.</summary>
    public class PooledNotification : Notification
    {
        // The first of the unused objects, which form a chain. A lock would take as long as calling ten observers. So a thread
        // takes the whole chain, removes one object and puts the rest back. If two threads do this at once, an object can be lost,
        // which does no harm.
        private static PooledNotification? _poolHead;

        private PooledNotification? _next;

        private PooledNotification(string name, object? body, string? type) : base(name, body, type)
        {
        }

        public static PooledNotification Allocate(string name, object? body, string? type)
        {
            var notification = Interlocked.Exchange(ref _poolHead, null);
            if (notification == null) return new PooledNotification(name, body, type);
            if (notification._next != null) Volatile.Write(ref _poolHead, notification._next);
            notification._next = null;
            notification.Name = name;
            notification.Body = body;
            notification.Type = type;
            notification.Cancelled = false;
            return notification;
        }

        public static void ResetStatic() => Volatile.Write(ref _poolHead, null);

        public override void Dispose()
        {
            // An observer that forwards its notification causes a second call of Dispose. The object must not be added to the chain
            // twice, since two senders would then use it.
            if (Name == null) return;
            Name = null!;
            Body = null;
            Type = null;
            PooledNotification? head;
            do
            {
                head = Volatile.Read(ref _poolHead);
                _next = head;
            }
            while (Interlocked.CompareExchange(ref _poolHead, this, head) != head);
        }
    }
}
