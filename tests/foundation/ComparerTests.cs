/*
 * Checks the comparers for single types, each used through its shared Instance, for order,
 * equality and hash codes. What matters throughout is that values called equal have the same hash,
 * as a hash table needs. The tests also fix which parts of a date, a Guid or an end point count.
 */
using System;
using System.Collections;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using DavEzez;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class ComparerTests
{
    [Fact]
    public void Boxed_values_of_one_type_compare_and_none_comes_first()
    {
        IComparer comparer = IntComparer.Instance;
        Assert.Equal((0, -1, 1, -1), (comparer.Compare(null, null), comparer.Compare(null, 5), comparer.Compare(5, null), comparer.Compare(4, 5)));
        // 5L is a boxed long, and boxed numbers of different types are not converted to each
        // other.
        Assert.Equal("InvalidArgumentForComparison", Assert.Throws<ArgumentException>(() => comparer.Compare(4, 5L)).Message);
        Assert.True(IntComparer.Instance.Equals((object)4, 4));
        Assert.Equal(0, IntComparer.Instance.GetHashCode(null));
    }

    [Fact]
    public void Numbers_that_are_equal_have_one_hash()
    {
        var numbers = DoubleComparer.Instance;
        // NaN is not equal to itself but compares as 0, so a result of 0 from Compare does not
        // imply Equals.
        Assert.Equal((false, 0), (numbers.Equals(double.NaN, double.NaN), numbers.Compare(double.NaN, double.NaN)));
        Assert.True(numbers.Compare(double.NaN, double.NegativeInfinity) < 0);
        // The two zeros differ in their bits but are equal, so they must share a hash.
        Assert.Equal((true, 0, 0), (numbers.Equals(0.0, -0.0), numbers.GetHashCode(0.0), numbers.GetHashCode(-0.0)));
        Assert.Equal((-1, 65535, -1),
            (ShortComparer.Instance.GetHashCode(-1), UshortComparer.Instance.GetHashCode(65535), UintComparer.Instance.GetHashCode(uint.MaxValue)));
        // The expected value comes to 0: both halves of the number are 1, and 1 ^ 1 = 0.
        Assert.Equal(0x100000001 == 0 ? 1 : 0, LongComparer.Instance.GetHashCode(0x100000001));
        Assert.Equal(DecimalComparer.Instance.GetHashCode(1.0m), DecimalComparer.Instance.GetHashCode(1.00m));
    }

    [Fact]
    public void Things_compare_by_what_makes_them_out()
    {
        var noon = new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Local);
        // The kind of a date does not count, only its clock reading.
        Assert.True(DateTimeComparer.Instance.Equals(noon, DateTime.SpecifyKind(noon, DateTimeKind.Utc)));

        var guid = new Guid(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11);
        // Of the last eight bytes only 6 and 11 go into the hash, so Guids that differ in the
        // others alone collide.
        Assert.Equal(1 ^ (2 << 16 | 3) ^ (6 << 24 | 11), GuidComparer.Instance.GetHashCode(guid));

        IPEndPoint Point(string address, int port) => new(IPAddress.Parse(address), port);
        Assert.True(IPEndPointComparer.Instance.Compare(Point("10.0.0.1", 80), Point("10.0.0.1", 443)) < 0);
        Assert.True(IPEndPointComparer.Instance.Compare(Point("9.0.0.2", 80), Point("10.0.0.1", 80)) < 0);
        Assert.Throws<SocketException>(() => IPEndPointComparer.Instance.Compare(Point("::1", 1), Point("::1", 1)));

        var culture = CultureInfo.CurrentCulture;
        // The order of texts follows the thread's culture, so it is fixed for this check and put
        // back afterwards.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Assert.True(DavEzez.StringComparer.Instance.Compare("a", "B") < 0); // as in a dictionary, not by the letters' codes
        CultureInfo.CurrentCulture = culture;
    }
}
