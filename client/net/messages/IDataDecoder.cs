namespace Communication;

/// <summary>Decodes a decrypted frame into an object for the main thread. Called on the connection's thread.</summary>
public interface IDataDecoder
{
    /// <summary>Decodes a frame. The array is reused for the next frame, so the result must not refer to it.</summary>
    object? Decode(byte[] bytes, int offset, int length);
}
