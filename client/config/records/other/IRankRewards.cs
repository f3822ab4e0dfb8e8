namespace Cinderhold;

/// <summary>The rewards for a range of ranks on a leaderboard.</summary>
public interface IRankRewards
{
    int Start { get; }
    int End { get; }
    string? RewardObjects { get; }
}
