using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Shares places of the world map in the chat, and opens them when a link is clicked.</summary>
public static class ChatPlaces
{
    /// <summary>The notification that the chat sends when the link to a place is clicked.</summary>
    public const string Opened = Utils.PlaceOpened;

    private const int Kingdom = 1;

    /// <summary>Shows the place at x and y on the world map, from any state. Set by the world map.</summary>
    public static Action<int, int>? FlyTo;

    public static void Begin() => _ = new Listener(Opened, place => RoutineProvider.Instance.StartRoutine(Follow((Vector3Int)place!)));

    /// <summary>Lets the player choose a channel, and posts a link to the place there.</summary>
    public static void Share(int x, int y) => Window.Open(() =>
        new ChatChoiceWindow(Language.GetContent("chat.share.title"), Language.GetContent("chat.share.where", x.ToString(), y.ToString()))
            .Offer("chat.type.world.name", () => ChatManager.instance.ShareBookMarks(Kingdom, x, y, ChatType.WORLD))
            .Offer("chat.type.alliance.name", () => ChatManager.instance.ShareBookMarks(Kingdom, x, y, ChatType.ALLIANCE)));

    // Waits until the camera has arrived, because no state can be left during a flight.
    private static IEnumerator Follow(Vector3Int place)
    {
        while (States.Current is { IsBusy: true }) yield return null;
        FlyTo?.Invoke(place.X, place.Y);
    }
}
