namespace Cinderhold;

/// <summary>The commands of the chat. Those from 10000 on are notifications that the server sends without a request.</summary>
public static class ProtoDef
{
    public const int HEARTBEAT = 98;
    public const int LOGIN_SUCCESSFUL = 99;
    public const int GENERAL_CHANGE_NAME = 250;
    public const int GENERAL_CHANGE_PHOTO = 251;
    public const int USE_BROAD_CAST = 280;
    public const int WORDLMAP_CLOSEMAP = 302;

    public const int CHAT_LOGIN = 1700;
    public const int SEND_WORLD_MESSAGE = 1701;
    public const int SEND_ALLIANCE_MESSAGE = 1702;
    public const int CHAT_ADD_FRIEND = 1703;
    public const int CHAT_ACCEPT_FRIEND = 1704;
    public const int CHAT_DELETE_FRIEND = 1705;
    public const int CHAT_BLOCK_FRIEND = 1706;
    public const int CHAT_SEARCH_FRIEND = 1707;
    public const int CHAT_CHANGE_PLAYER = 1708;
    public const int CHAT_CHANGE_ALLIANCE = 1709;
    public const int CHAT_CHANGE_AVATAR = 1710;
    public const int SEND_PERSONAL = 1711;
    public const int CHAT_ALLIANCE_INVITE = 1712;
    public const int SEND_CHAT_FRIEND_COUNT = 1714;
    public const int CHAT_GET_FRIENDS_LIST = 1716;
    public const int CHAT_GET_WORLD_LIST = 1717;
    public const int CHAT_GET_ALLIANCE_LIST = 1718;
    public const int CHAT_GET_PLAYER_POWER = 1719;
    public const int CHAT_GET_PRIVATE_LIST = 1721;
    public const int CHAT_GET_ALLIANCE_INVITE_LIST = 1722;
    public const int CHAT_CLEAR_ALLIANCE_INVITE = 1723;
    public const int CHAT_REPORT = 1724;
    public const int CHAT_CLEAR_LIST = 1727;
    public const int CHAT_CHANGE_STRATEGIC_WEAPON = 1728;

    public const int PUSH_LOGIN_PUSH = 10000;
    public const int PUSH_WORLD_MESSAGE = 10501;
    public const int PUSH_ALLIANCE_MESSAGE = 10502;
    public const int PUSH_ADD_FRIEND = 10503;
    public const int PUSH_ACCEPT_FRIEND = 10504;
    public const int PUSH_DELETE_FRIEND = 10505;
    public const int PUSH_PERSONAL_MESSAGE = 10506;
    public const int PUSH_ALLIANCE_INVITE = 10507;
    public const int PUSH_BROADCAST_MESSAGE = 10508;
    public const int PUSH_GET_CHAT_FRIEND_COUNT = 10508;
}
