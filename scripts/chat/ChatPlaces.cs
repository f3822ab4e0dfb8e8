using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Places of the world map in the chat: sharing one, and following its link.</summary>
public static class ChatPlaces
{
    /// <summary>The message that the chat sends when a link is followed.</summary>
    public const string Opened = Utils.PlaceOpened;

    private const int Kingdom = 1;

    /// <summary>Set by the world map: shows the place of this x and y, from whatever state the game is in.</summary>
    public static Action<int, int>? FlyTo;

    public static void Begin() => _ = new Listener(Opened, place => RoutineProvider.Instance.StartRoutine(Follow((Vector3Int)place!)));

    /// <summary>Asks for a channel, and sends a link to the place there.</summary>
    public static void Share(int x, int y) => Window.Open(() =>
        new ChatChoiceWindow(Language.GetContent("chat.share.title"), Language.GetContent("chat.share.where", x.ToString(), y.ToString()))
            .Offer("chat.type.world.name", () => ChatManager.instance.ShareBookMarks(Kingdom, x, y, ChatType.WORLD))
            .Offer("chat.type.alliance.name", () => ChatManager.instance.ShareBookMarks(Kingdom, x, y, ChatType.ALLIANCE)));

    // A state refuses to change while its camera still flies.
    private static IEnumerator Follow(Vector3Int place)
    {
        while (States.Current is { IsBusy: true }) yield return null;
        FlyTo?.Invoke(place.X, place.Y);
    }
}
