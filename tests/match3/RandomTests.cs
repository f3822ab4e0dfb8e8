using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class RandomTests
{
    [Fact]
    public void The_same_seed_draws_the_same_everywhere()
    {
        ZEraseRandom.Init(0);
        Assert.Equal([0, 7, 9, 2, 0, 2], Enumerable.Range(0, 6).Select(_ => ZEraseRandom.Range(0, 9)));
        ZEraseRandom.Init(1);
        Assert.Equal(71, ZEraseRandom.Range(0, 100));
    }

    [Theory]
    [InlineData(4, 4)] // the last entry takes a draw too
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void A_shuffle_takes_one_draw_for_each_entry(int length, int draws)
    {
        ZEraseRandom.Init(1);
        int[] shuffled = ZEraseRandom.ArrayShuffle(Enumerable.Range(0, length).ToArray());
        if (length == 4) Assert.Equal([1, 0, 3, 2], shuffled);
        AssertDraws(draws, 1);
    }

    [Theory]
    [InlineData(new[] { 0, 0, 5 }, 2)]
    [InlineData(new[] { 0, 0, 0 }, 2)] // no weight at all: the last one
    [InlineData(new[] { 7, 0, 0 }, 0)]
    public void A_weight_of_0_is_never_drawn(int[] weights, int expected)
    {
        for (int seed = 0; seed < 50; seed++)
        {
            ZEraseRandom.Init(seed);
            Assert.Equal(expected, ZEraseRandom.RandomElementByWeight([0, 1, 2], weights));
            AssertDraws(1, seed);
        }
    }

    [Theory]
    [InlineData(5, 2, 5)]
    [InlineData(5, 5, 0)]
    [InlineData(5, 7, 0)]
    public void Flags_are_scattered_only_where_some_stay_off(int size, int count, int draws)
    {
        ZEraseRandom.Init(3);
        bool[] flags = ZEraseRandom.RandomPut(size, count);
        Assert.Equal(System.Math.Min(size, count), flags.Count(flag => flag));
        AssertDraws(draws, 3);
    }

    // Checks how many numbers were drawn. A new source whose seed is higher by that number continues with the same numbers.
    private static void AssertDraws(int draws, int seed)
    {
        int next = ZEraseRandom.Range(0, 1000000);
        Assert.Equal(new ZConsistentRandom(seed + draws).Range(0, 1000000), next);
        ZEraseRandom.ResetStatic();
    }
}
