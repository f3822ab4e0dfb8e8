using System.IO;
using Chat;
using Google.Protobuf;

namespace GameBase;

/// <summary>Decodes messages from the bodies of packets.</summary>
public class NetObjDecoder
{
    private const int DeepestNesting = 64;

    private static NetObjDecoder? _instance;

    public static NetObjDecoder Instance => _instance ??= new NetObjDecoder();

    public static void ResetStatic() => _instance = null;

    public void DeSerialize(byte[] data, MessageBase obj) =>
        obj.Decode(CodedInputStream.CreateWithLimits(new MemoryStream(data), int.MaxValue, DeepestNesting));
}
