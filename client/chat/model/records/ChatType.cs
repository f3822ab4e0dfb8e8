namespace Cinderhold;

/// <summary>The kind of a channel or message. For all but private talks the value is also the id of the channel.</summary>
public enum ChatType { WORLD = 1, ALLIANCE = 2, PERSONAL = 3, GROUP = 4, ALLIANCE_INVITE = 5, BROAD_CAST = 6, FORBID_MSG = 9 }
