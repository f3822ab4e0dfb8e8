namespace Cinderhold;

/// <summary>The reward for the ranks from start to end of a leaderboard.</summary>
public class LeaderboardReward(int start, int end, string? reward) : IRankRewards
{
    private readonly int start = start;
    private readonly int end = end;

    public int Start => start;
    public int End => end;
    public string? RewardObjects { get; set; } = reward;

    public static int Sort(LeaderboardReward a, LeaderboardReward b) => a.start - b.start;

    public override string ToString() => $"\tStart = {start}\n\tEnd   = {end}\n\tRewards:{RewardObjects}\n";
}
