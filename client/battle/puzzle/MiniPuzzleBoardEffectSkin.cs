using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What a puzzle of the scripts shows when something matches, is collected, won or lost.</summary>
public class MiniPuzzleBoardEffectSkin : Component
{
    public List<MiniPuzzleBoardEffectSequence> puzzleMatchEffects = [];
    public List<MiniPuzzleBoardEffectSequence> victoryConditionCompeleteEffects = [];
    public MiniPuzzleBoardEffectSequence victoryEffects = new();
    public MiniPuzzleBoardEffectSequence failEffects = new();
    public TextureWidget? backGround;

    /// <summary>Makes the background as many times larger as the screen is than its design, in whole numbers. Each call does so again.</summary>
    public void ResetBackGroundSize()
    {
        if (backGround == null) return;
        backGround.width *= Math.Max(1, Screen.Width / 1080);
        backGround.height *= Math.Max(1, Screen.Height / 1920);
    }

    protected void OnFirstFrame() => ResetBackGroundSize();
}
