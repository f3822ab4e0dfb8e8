namespace Cinderhold;

/// <summary>The filter for the alliance channel: everything, only messages, or only requests for help.</summary>
public enum ChatAllianceShowType { All, Nomal, OnlyHelp }
