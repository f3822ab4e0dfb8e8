namespace Cinderhold;

/// <summary>The list that contains another player. NEW_FRIEND has sent a friend request; REQUEST_FRIEND has received one.</summary>
public enum ChatPlayerType { CHAT, NEW_FRIEND, MY_FRIEND, ALLIANCE, BLACK_FRIEND, REQUEST_FRIEND }
