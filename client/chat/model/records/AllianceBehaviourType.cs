namespace Cinderhold;

/// <summary>An event in an alliance that is announced in its channel.</summary>
public enum AllianceBehaviourType { JOIN_ALLIANCE, PROMOTE, DEMOTE, TRANSFER, REPLACE }
