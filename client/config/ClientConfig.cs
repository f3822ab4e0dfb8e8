namespace Cinderhold;

/// <summary>Static client configuration: paths, flags and the server's clock.</summary>
public static partial class ClientConfig;
