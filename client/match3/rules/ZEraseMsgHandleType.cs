namespace Cinderhold;

/// <summary>The ways in which an element can handle a message.</summary>
public enum ZEraseMsgHandleType
{
    /// <summary>The element does not take the message. The layer below gets it.</summary>
    PASS = 0,

    /// <summary>The element takes the message and does nothing.</summary>
    IGNORE = 1,
    DEAL = 2,
}
