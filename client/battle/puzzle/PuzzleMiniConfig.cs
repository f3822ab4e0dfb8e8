using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Settings of the puzzle board that the scripts display. Times are in seconds.</summary>
public static class PuzzleMiniConfig
{
    public static int template_Map_X = 3, template_Map_Y = 3;
    public static float template_Bounce_Interval = 0.2f, puzzleBoardScaleEffect = 0.2f, puzzleBreathingTime = 0.5f;
    public static Vector3 cellMoveScale = new(0.9f);
    public static float moveInterval = 0.2f;

    // These four values are only calculated once; a later change of moveInterval does not affect them.
    public static float scaleToInterval = moveInterval * 0.5f;
    public static float scaleIntermidateTime = moveInterval - scaleToInterval;
    public static float scaleBackInterval = moveInterval;
    public static float scaleTotalInterval = scaleIntermidateTime + scaleBackInterval;

    public static float hideInterval = 0.35f, hideActualIntervalFactor = 0.2f;
    private static float _bounceInterval = 0.2f;
    public static float bounceBackInterval = _bounceInterval * 0.5f;

    /// <summary>The time in milliseconds without a move after which a move is recommended.</summary>
    public static int recommendShowTime = 8000;
    public static float recommendPauseTime = 3, recommendEffectPlayTime = 0.4f, recommendPuzzleScale = 1.2f;

    public static float bounceInterval
    {
        get => _bounceInterval;
        set => (_bounceInterval, bounceBackInterval) = (value, value * 0.5f);
    }

    public static bool puzzleMiniLoop => IsOn("PUZZLEMINILOOP");
    public static bool puzzleMiniLoopDrawPath => IsOn("PUZZLEMINI_DRAW_PATH");
    public static bool puzzleCanSkip => IsOn("PUZZLE_MINI_SKIP_BUTTON_SHOW");
    public static bool ScienceLineDataShow => IsOn("SCIENCE_LINE_DATA");

    private static bool IsOn(string key) => bool.TryParse(StoredSettings.GetText(key), out bool isOn) && isOn;
}
