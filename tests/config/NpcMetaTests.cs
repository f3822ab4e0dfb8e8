using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Config;

public class NpcMetaTests
{
    [Fact]
    public void An_opponent_brings_troops_heroes_and_zombies()
    {
        using var texts = Built.Texts(("npcPowerTips001", "{0} to {1}"));
        using var built = Built.Table<ZombieMeta>("id\tasset\nz1\twalker\nz2\trunner").And<NpcMeta>(
            "id\tlevel\tstyle\tsuggestTroops\tZombieGroup\tsoilder1\tsoilder3\thero2\tsize\tsoilder\n" +
            "1\t7\t-1\t1000|2000\tz1|2,z9|5,z2|1\ts1|30\ts2|12\th1|5|3\t2|3\ta|b\n2\t7\t4\t9\t-\t-\t-\t-\t-\t-");
        var (npc, plain) = (NpcMeta.Get(1)!, NpcMeta.Get(2)!);
        Assert.Equal((7, "1000 to 2000", 42), (npc.style, npc.suggestTip, npc.soldierCount));
        Assert.Equal(["walker", "walker", "runner"], npc.monsterPaths!);
        Assert.Equal(("s1", 30, "s2", 12),
            (npc.getSoldier(0)!.soldierId, npc.getSoldier(0)!.soldierCount, npc.getSoldier(2)!.soldierId, npc.getSoldier(5)!.soldierCount));
        Assert.Equal(("h1", 5, 3), (npc.getHero(1)!.heroId, npc.getHero(1)!.heroLevel, npc.getHero(1)!.heroStars));
        Assert.Equal((new Vector2Int(2, 3), new Vector2Int(1, 2)), (npc.Size, npc.grids[5]));
        Assert.Equal((4, null, null, Vector2Int.One), (plain.style, plain.suggestTip, plain.monsterPaths, plain.Size));
        Assert.Null(plain.getHero(0));
        Assert.Null(plain.getSoldier(0));
    }

    [Fact]
    public void Rewards_are_sorted_by_their_first_place()
    {
        Assert.Equal("\tStart = 1\n\tEnd   = 10\n\tRewards:r\n", new LeaderboardReward(1, 10, "r").ToString());
        Assert.Equal(3, LeaderboardReward.Sort(new LeaderboardReward(5, 6, ""), new LeaderboardReward(2, 3, "")));
    }
}
