using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The effects that the scripts' puzzle shows for a match, a completed target, a victory or a defeat.</summary>
public class MiniPuzzleBoardEffectSkin : Component
{
    public List<MiniPuzzleBoardEffectSequence> puzzleMatchEffects = [];
    public List<MiniPuzzleBoardEffectSequence> victoryConditionCompeleteEffects = [];
    public MiniPuzzleBoardEffectSequence victoryEffects = new();
    public MiniPuzzleBoardEffectSequence failEffects = new();
    public TextureWidget? backGround;

    /// <summary>
    /// Multiplies the size of the background by the ratio of the screen to the design, rounded down. Each call multiplies the size
    /// again.
    /// </summary>
    public void ResetBackGroundSize()
    {
        if (backGround == null) return;
        backGround.width *= Math.Max(1, Screen.Width / 1080);
        backGround.height *= Math.Max(1, Screen.Height / 1920);
    }

    protected void OnFirstFrame() => ResetBackGroundSize();
}
