namespace Cinderhold;

/// <summary>What an element does about a message.</summary>
public enum ZEraseMsgHandleType
{
    /// <summary>Lets it pass to the layer below.</summary>
    PASS = 0,

    /// <summary>Takes it and does nothing.</summary>
    IGNORE = 1,
    DEAL = 2,
}
