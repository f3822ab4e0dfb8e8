namespace Cinderhold;

/// <summary>What a range of ranks on a leaderboard wins.</summary>
public interface IRankRewards
{
    int Start { get; }
    int End { get; }
    string? RewardObjects { get; }
}
