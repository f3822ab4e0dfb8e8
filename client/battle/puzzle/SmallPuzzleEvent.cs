namespace Cinderhold;

/// <summary>What can happen in a battle that moves its story on: the types of the event table's rows.</summary>
public static class SmallPuzzleEvent
{
    public const int start = 0, time = 1, StepCount = 2, OnErase = 3, GetTarget = 4, CompleteTarget = 5, Success = 6, Failure = 7;
}
