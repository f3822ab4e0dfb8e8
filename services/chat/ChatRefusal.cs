using System;

namespace Cinderhold.Services.Chat;

/// <summary>
/// The reason why a chat request is refused. The number is the status of the answer and the key of the text that the player sees.
/// </summary>
public enum ChatStatus : short { Failed = 1, NotAllowed = 2, NoSuchPlayer = 3, TooLong = 5, AlreadyFriends = 6, TooFast = 9 }

/// <summary>Thrown to refuse a chat request and undo its changes.</summary>
internal sealed class ChatRefusal(ChatStatus status) : Exception(status.ToString())
{
    public ChatStatus Status => status;

    public static void Unless(bool isAllowed, ChatStatus status)
    {
        if (!isAllowed) throw new ChatRefusal(status);
    }
}
