namespace Cinderhold;

public enum ChatSignType { REPORT, RALLY, ALLIANCE, ALLIANCE_BEHAVIOUR, WORLD_BROADCAST, BOOKMARK, ASSISTANT }

/// <summary>The icon of a special message.</summary>
public class ChatSignVO
{
    public ChatSignType type;

    /// <summary>The target of the icon: the message itself, a report's table, or a text.</summary>
    public object? obj;
}
