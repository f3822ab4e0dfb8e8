namespace Cinderhold;

/// <summary>Who the player is in the chat; none before the login.</summary>
public partial class ChatPlayerData
{
    public static ChatPlayerData? Instance { get; set; }

    public long GameUid;
    public string Name = "";
}
