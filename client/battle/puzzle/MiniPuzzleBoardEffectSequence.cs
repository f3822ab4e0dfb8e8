using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Effects in their order, and what of the puzzle is seen and can be touched meanwhile.</summary>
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
