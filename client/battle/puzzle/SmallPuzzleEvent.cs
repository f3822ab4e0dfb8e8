namespace Cinderhold;

/// <summary>The types of events that continue the story of a battle. The event table uses these numbers.</summary>
public static class SmallPuzzleEvent
{
    public const int start = 0, time = 1, StepCount = 2, OnErase = 3, GetTarget = 4, CompleteTarget = 5, Success = 6, Failure = 7;
}
