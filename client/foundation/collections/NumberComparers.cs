/*
 * Supplies the typed comparison, equality and hash for the built-in number types. The base class
 * adds the overloads for boxed values, which handle nulls and check the type before calling these
 * methods, and a shared Instance for each comparer. Values that are equal must have equal hashes,
 * which takes extra care for floating-point zero.
 */
using System;

namespace DavEzez;

public class ByteComparer : DefaultComparer<byte, ByteComparer>
{
    public override int Compare(byte x, byte y) => x.CompareTo(y);
    public override bool Equals(byte x, byte y) => x == y;
    public override int GetHashCode(byte obj) => obj;
}

public class SbyteComparer : DefaultComparer<sbyte, SbyteComparer>
{
    public override int Compare(sbyte x, sbyte y) => x.CompareTo(y);
    public override bool Equals(sbyte x, sbyte y) => x == y;
    public override int GetHashCode(sbyte obj) => obj;
}

public class ShortComparer : DefaultComparer<short, ShortComparer>
{
    public override int Compare(short x, short y) => x.CompareTo(y);
    public override bool Equals(short x, short y) => x == y;
    public override int GetHashCode(short obj) => obj;
}

public class UshortComparer : DefaultComparer<ushort, UshortComparer>
{
    public override int Compare(ushort x, ushort y) => x.CompareTo(y);
    public override bool Equals(ushort x, ushort y) => x == y;
    public override int GetHashCode(ushort obj) => obj;
}

public class IntComparer : DefaultComparer<int, IntComparer>
{
    public override int Compare(int x, int y) => x.CompareTo(y);
    public override bool Equals(int x, int y) => x == y;
    public override int GetHashCode(int obj) => obj;
}

public class UintComparer : DefaultComparer<uint, UintComparer>
{
    public override int Compare(uint x, uint y) => x.CompareTo(y);
    public override bool Equals(uint x, uint y) => x == y;
    /// <summary>
    /// Values above int.MaxValue wrap to negative hashes, such as 4294967295 to -1, so distinct
    /// values keep distinct hashes.
    /// </summary>
    public override int GetHashCode(uint obj) => (int)obj;
}

public class LongComparer : DefaultComparer<long, LongComparer>
{
    public override int Compare(long x, long y) => x.CompareTo(y);
    public override bool Equals(long x, long y) => x == y;
    /// <summary>
    /// Folds the upper half into the lower, so that both affect the hash. 1 and 4294967296 both
    /// give 1, and -1 gives 0; Equals has to separate such collisions.
    /// </summary>
    public override int GetHashCode(long obj) => (int)obj ^ (int)(obj >> 32);
}

public class UlongComparer : DefaultComparer<ulong, UlongComparer>
{
    public override int Compare(ulong x, ulong y) => x.CompareTo(y);
    public override bool Equals(ulong x, ulong y) => x == y;
    public override int GetHashCode(ulong obj) => (int)obj ^ (int)(obj >> 32);
}

/// <summary>Compares floats. NaN comes before all numbers and equals nothing.</summary>
public class SingleComparer : DefaultComparer<float, SingleComparer>
{
    /// <summary>
    /// CompareTo returns 0 for two NaN values although Equals returns false for them, so a result
    /// of 0 does not imply equality.
    /// </summary>
    public override int Compare(float x, float y) => x.CompareTo(y);
    public override bool Equals(float x, float y) => x == y;
    /// <summary>
    /// 0 and -0 are equal but differ in their sign bit, so both are mapped to 0 before the bits are
    /// used.
    /// </summary>
    public override int GetHashCode(float obj) => obj == 0 ? 0 : BitConverter.SingleToInt32Bits(obj);
}

/// <summary>Compares doubles like <see cref="SingleComparer"/> compares floats.</summary>
public class DoubleComparer : DefaultComparer<double, DoubleComparer>
{
    public override int Compare(double x, double y) => x.CompareTo(y);
    public override bool Equals(double x, double y) => x == y;
    /// <summary>
    /// After the same zero rule, the 64 bits are folded as for a long: 1.0 has an empty lower half
    /// and hashes to its upper half, 0x3FF00000.
    /// </summary>
    public override int GetHashCode(double obj) => obj == 0 ? 0 : LongComparer.Instance.GetHashCode(BitConverter.DoubleToInt64Bits(obj));
}

public class DecimalComparer : DefaultComparer<decimal, DecimalComparer>
{
    public override int Compare(decimal x, decimal y) => x.CompareTo(y);
    public override bool Equals(decimal x, decimal y) => x == y;
    /// <summary>
    /// Equal decimals may be stored with different scales, such as 1.0 and 1.00; the built-in hash
    /// is the same for both.
    /// </summary>
    public override int GetHashCode(decimal obj) => obj.GetHashCode();
}
