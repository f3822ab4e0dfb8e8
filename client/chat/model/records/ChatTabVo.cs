namespace Cinderhold;

/// <summary>The channel or player that the chat window should show.</summary>
public class ChatTabVo
{
    public enum ChatTabSubMenu { CHAT_VIEW }

    public ChatType type;
    public ChatTabSubMenu menu;
    public long typeid;
    public object?[]? pars;
}
