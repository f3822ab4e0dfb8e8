using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A sequence of effects, with settings that hide or lock parts of the puzzle while it plays.</summary>
[Authored]
public class MiniPuzzleBoardEffectSequence
{
    public List<MiniPuzzleBoardEffect> effectList = [];
    public int playIndex;
    public bool hidePuzzlePiecesBeforePlay;
    public bool showPuzzlePiecesAfterPlay;
    public bool hideMainPanelBeforePlay;
    public bool showMainPanelAfterPlay;
    public bool lockPuzzleBoardWhenPlay = true;
}
