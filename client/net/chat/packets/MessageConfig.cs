namespace Cinderhold;

/// <summary>The lengths in bytes of the header fields of the game connection.</summary>
public static class MessageConfig
{
    public const int RESERVE_LENGTH = 2;
    public const int SEQUENCE_LENGTH = 2;
    public const int MESSAGE_CODE_LENGTH = 2;
    public const int BODY_SIZE_LENGTH = 4;
    public const int BUFFER_SIZE = 1024;
}
