using System.Collections.Generic;

namespace Ketch.Interfaces;

/// <summary>Stands between a screen and the rest of the game.</summary>
public interface IMediator
{
    string MediatorName { get; }
    object? ViewComponent { get; set; }

    /// <summary>The names it wants to hear; asked when it is registered and again when it is removed.</summary>
    IList<string> ListNotificationInterests();

    /// <summary>Those among them that it does not want to hear while it is inactive.</summary>
    IList<string> ListNotificationIgnorWhenInactive();

    /// <summary>Asks it to tell the view whether its screen is active.</summary>
    void UpdateKetchMediatorActive();

    void HandleNotification(INotification notification);
    void OnRegister();
    void OnRemove();
}
