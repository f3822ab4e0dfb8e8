namespace Cinderhold;

public enum ChatSignType { REPORT, RALLY, ALLIANCE, ALLIANCE_BEHAVIOUR, WORLD_BROADCAST, BOOKMARK, ASSISTANT }

/// <summary>Marks a special message.</summary>
public class ChatSignVO
{
    public ChatSignType type;

    /// <summary>What the sign leads to: the message itself, a report's table, or a text.</summary>
    public object? obj;
}
