namespace Communication;

/// <summary>Makes of an opened frame what the main thread will get. Called on the connection's thread.</summary>
public interface IDataDecoder
{
    /// <summary>The bytes serve for the next frame afterwards.</summary>
    object? Decode(byte[] bytes, int offset, int length);
}
