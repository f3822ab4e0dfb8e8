namespace Cinderhold;

/// <summary>What scripts may reach of the chat.</summary>
internal static class ChatBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ChatFacade));
        list.Whole(typeof(ChatManager));
        list.Whole(typeof(ChatPlayerData));
    }
}
