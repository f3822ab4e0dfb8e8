namespace Cinderhold;

/// <summary>What is shown of the alliance channel: everything, only messages, or only requests for help.</summary>
public enum ChatAllianceShowType { All, Nomal, OnlyHelp }
