using System;

namespace Cinderhold.Services.Chat;

/// <summary>Why a chat request is refused. The number is the answer's status, and the key of the text that the player is shown.</summary>
public enum ChatStatus : short { Failed = 1, NotAllowed = 2, NoSuchPlayer = 3, TooLong = 5, AlreadyFriends = 6, TooFast = 9 }

/// <summary>Ends a chat request without any of its changes.</summary>
internal sealed class ChatRefusal(ChatStatus status) : Exception(status.ToString())
{
    public ChatStatus Status => status;

    public static void Unless(bool isAllowed, ChatStatus status)
    {
        if (!isAllowed) throw new ChatRefusal(status);
    }
}
