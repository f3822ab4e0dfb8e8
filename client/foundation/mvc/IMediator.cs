using System.Collections.Generic;

namespace Ketch.Interfaces;

/// <summary>Connects a screen with the rest of the game.</summary>
public interface IMediator
{
    string MediatorName { get; }
    object? ViewComponent { get; set; }

    /// <summary>The names of the notifications that the mediator receives. Called when it is registered and when it is removed.</summary>
    IList<string> ListNotificationInterests();

    /// <summary>The names among them that it does not receive while it is inactive.</summary>
    IList<string> ListNotificationIgnorWhenInactive();

    /// <summary>Asks the mediator to tell the view whether its screen is active.</summary>
    void UpdateKetchMediatorActive();

    void HandleNotification(INotification notification);
    void OnRegister();
    void OnRemove();
}
