namespace Cinderhold;

/// <summary>What the chat window was asked to open.</summary>
public class ChatTabVo
{
    public enum ChatTabSubMenu { CHAT_VIEW }

    public ChatType type;
    public ChatTabSubMenu menu;
    public long typeid;
    public object?[]? pars;
}
