/*
 * Holds the dispatcher's message names as constants, so that sender and listener agree on the same
 * string. A complete name is used as it stands, while a prefix becomes a name only with its
 * number: 1001 after MSGP_ gives MSGP_1001. Values must stay different from one another, or
 * listeners of one message would receive the other too.
 */
namespace Cinderhold;

/// <summary>
/// Names of the dispatcher's messages. The first two are prefixes: the number of a message or a command is appended to them.
/// </summary>
public static class MsgDef
{
    public const string MSG_RECEIVE_PROTOCOL = "MSGP_";
    /// <summary>
    /// MSG_CHAT_SOCKET_CONNECT_ERROR_LOG and MSG_CHAT_TYPE_APPEND begin with this prefix too. The
    /// number after it tells a command apart from them, so testing for the prefix alone is not
    /// enough.
    /// </summary>
    public const string MSG_CHAT_RECEIVE_PROTOCOL = "MSG_CHAT_";
    public const string MSG_CHAT_SOCKET_CONNECT_ERROR_LOG = "MSG_CHAT_SOCKET_CONNECT_ERROR_LOG";
    public const string MSG_POSTLOAD_SCENE = "MSG_POSTLOAD_SCENE";
    public const string MSG_OPENUI = "MSG_OPENUI";
    public const string MSG_RECEIVE_PROTOMESSAGE = "MSG_RECEIVE_PROTOMESSAGE";
    public const string MSG_LANGUAGE_CHANGE = "MSG_LANGUAGE_CHANGE";
    public const string MSG_RALLY_START = "MSG_RALLY_START";
    public const string MSG_LOG_UIMSG = "MSG_LOG_UIMSG";
    public const string MSG_ON_CHAT_LOGIN_SUCCESS = "MSG_ON_CHAT_LOGIN_SUCCESS";
    public const string MSG_BASE_TAB_NEW_SELECT = "MSG_BASE_TAB_NEW_SELECT";
    public const string MSG_GAME_MANAGER_CLEAR = "MSG_GAME_MANAGER_CLEAR";
    public const string CHAT_CONNECTING = "CHAT_CONNECTING";
    public const string CHAT_CONNECT_SUCCESS = "CHAT_CONNECT_SUCCESS";
    public const string CHAT_CONNECT_ERROR = "CHAT_CONNECT_ERROR";
    public const string CHAT_NET_STATUSERROR = "CHAT_NET_STATUSERROR";
    public const string CHAT_SEARCH_RESULT = "CHAT_SEARCH_RESULT";
    public const string MSG_APPEND = "MSG_APPEND";
    public const string MSG_CHAT_TYPE_APPEND = "MSG_CHAT_TYPE_APPEND";
    public const string MSG_FRIEND_APPEND = "MSG_FRIEND_APPEND";
    /// <summary>
    /// This value and the next two are in lower case, unlike their constants' names.
    /// </summary>
    public const string CHAT_TYPE_CHANGE = "chat_type_change";
    public const string CHAT_CLICK_TYPE = "chat_click_type";
    public const string CHAT_READ_SUCCESS = "chat_read_success";
    public const string MSG_ROLE_CREATE = "MSG_ROLE_CREATE";
    public const string MSG_ROLE_CHANGE = "MSG_ROLE_CHANGE";
    public const string MSG_USERGENERAL_UPDATE = "MSG_USERGENERAL_UPDATE";
    /// <summary>
    /// The value says MYALLIANCE where the constant says ALLIANCE_ID.
    /// </summary>
    public const string MSG_ALLIANCE_ALLIANCE_ID_UPDATE = "MSG_ALLIANCE_MYALLIANCE_UPDATE";
    public const string MSG_BROADCAST_MESSAGE = "MSG_BROADCAST_MESSAGE";
}
