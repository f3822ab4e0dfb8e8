using System;
using System.Buffers.Binary;
using System.IO;
using System.Text;
using Cinderhold;
using K4os.Compression.LZ4;

namespace Selvane.Config;

public static partial class ConfigFormatter
{
    public static void SerializeAssetsConfig(Stream outStream, AssetConfig config, Func<AssetConfig, string> jsonConvertFunc) =>
        WriteJson(outStream, jsonConvertFunc(config));

    public static void SerializeAssetsList(Stream outStream, AssetList assetList, Func<AssetList, string> jsonConvertFunc) =>
        WriteJson(outStream, jsonConvertFunc(assetList));

    public static AssetConfig DeserializeAssetsConfig(byte[] src, Func<string, AssetConfig> jsonParseFunc) =>
        jsonParseFunc(DeserializeAssetsList(src));

    public static AssetList DeserializeAssetsList(byte[] src, Func<string, AssetList> jsonParseFunc) =>
        jsonParseFunc(DeserializeAssetsList(src));

    /// <summary>Returns the list as JSON.</summary>
    public static string DeserializeAssetsList(byte[] src)
    {
        // Unlike all other lengths in these files, this one is big-endian.
        int textLength = BinaryPrimitives.ReadInt32BigEndian(src);
        return Encoding.UTF8.GetString(LZ4Block.Unpack(src, 4, src.Length - 4, textLength));
    }

    private static void WriteJson(Stream outStream, string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text), length = new byte[4];
        BinaryPrimitives.WriteInt32BigEndian(length, bytes.Length);
        outStream.SetLength(0);
        outStream.Write(length);
        outStream.Write(LZ4Block.Pack(bytes, LZ4Level.L00_FAST));
    }
}
