using System;
using System.Collections.Generic;
using Cinderhold;
using Ketch.Interfaces;
using Ketch.Patterns;

/// <summary>Listens to one notification of the application facade, which also forwards every message of the dispatcher.</summary>
public sealed class Listener : Mediator
{
    private static int _made;

    private readonly string _notification;
    private readonly Action<object?> _heard;

    /// <param name="heard">Called with the notification's body.</param>
    public Listener(string notification, Action<object?> heard)
    {
        _notification = notification;
        _heard = heard;
        m_mediatorName = $"{notification}#{++_made}";
        ApplicationFacade.instance.RegisterMediator(this);
    }

    public void Stop() => ApplicationFacade.instance.RemoveMediator(m_mediatorName);

    public override IList<string> ListNotificationInterests() => new List<string> { _notification };

    public override void HandleNotification(INotification notification) => _heard(notification.Body);
}
