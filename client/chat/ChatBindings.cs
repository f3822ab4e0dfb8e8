namespace Cinderhold;

/// <summary>What scripts may reach of the chat.</summary>
internal static class ChatBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(ChatFacade));
        list.Whole(typeof(ChatManager));
        list.Whole(typeof(ChatPlayerData));
        list.Whole(typeof(ChatCache));
        list.Whole(typeof(ChatVO));
        list.Whole(typeof(ChatTypeVO));
        list.Whole(typeof(ChatPlayerVO));
        list.Whole(typeof(ChatSignVO));
        list.Whole(typeof(MiniHelpEnergyVO));
        list.Whole(typeof(ChatText));
        list.Whole(typeof(WordFilter));
        list.Whole(typeof(TranslateService));
        list.Only(typeof(TranslatorManager), nameof(TranslatorManager.Translation));
    }
}
