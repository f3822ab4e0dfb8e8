using System.IO;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Vectors, rotations and boxes in binary files.</summary>
public static class BinaryExtension
{
    public static void Write(this BinaryWriter writer, Vector3 value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
    }

    public static void Write(this BinaryWriter writer, Quaternion value)
    {
        writer.Write(value.X);
        writer.Write(value.Y);
        writer.Write(value.Z);
        writer.Write(value.W);
    }

    /// <summary>The center, then the full size.</summary>
    public static void Write(this BinaryWriter writer, Bounds value)
    {
        writer.Write(value.Center);
        writer.Write(value.Size);
    }

    public static Vector3 ReadVector3(this BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    public static Quaternion ReadQuaternion(this BinaryReader reader) =>
        new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    public static Bounds ReadBounds(this BinaryReader reader) => new(reader.ReadVector3(), reader.ReadVector3());
}
