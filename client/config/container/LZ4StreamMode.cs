namespace Cinderhold;

public enum LZ4StreamMode
{
    Compress = 0,
    Decompress = 1,
}
