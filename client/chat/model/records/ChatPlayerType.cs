namespace Cinderhold;

/// <summary>The list that another player is on. NEW_FRIEND has asked for friendship; REQUEST_FRIEND has been asked.</summary>
public enum ChatPlayerType { CHAT, NEW_FRIEND, MY_FRIEND, ALLIANCE, BLACK_FRIEND, REQUEST_FRIEND }
