using System.Collections.Generic;

namespace Cinderhold;

// The animations of longer processes, and of the surroundings of the board. The rules pass the durations, and the animations must
// keep them.
public partial class BoardPictures
{
    /// <summary>Called when another page is shown.</summary>
    public virtual void SetCurrentMap(ZEraseMap map) { }

    public virtual void Dispose() { }

    // Hints.
    public virtual void HintSpecial(HintMove move) { }
    public virtual void HintMerge(HintMove move) { }
    public virtual void HintTrigger(HintMove move) { }
    public virtual void HintNormal(HintMove move) { }
    public virtual void HideHint() { }

    // Start and end of a page.
    public virtual IEraseAnim? Appearance(ZEraseElement e, float delay) => null;
    public virtual void CollectInfoAnim(ZLvTarget target, ZCoordinate co, int num) { }
    public virtual void ShuffleFx() { }
    public virtual IEraseAnim[]? PlayLianshengFX(ZElementName[] names, List<ZCoordinate> coordinates) => null;

    // Planes.

    /// <summary>Shows a plane that takes off and lands after the given ticks. If its target is invalid, it hovers.</summary>
    public virtual IEraseAnim? SquareEraseFlyAnim(PlaneFlight flight, uint duration) => null;

    /// <summary>Shows a plane that changes its target in flight and reaches the new one after the given ticks.</summary>
    public virtual void SquareFlyAgain(PlaneFlight flight, uint duration) { }
    public virtual void PlaneLanded(PlaneFlight flight) { }

    // Color erase.
    public virtual void MagicEraseAnim(ColorEraseRun run) { }

    /// <summary>Shows a ray that reaches a cell after the given ticks.</summary>
    public virtual void MagicEraseRay(ColorEraseRun run, ZCoordinate co, uint flight) { }

    /// <summary>Called when all rays have landed. The eraser disappears after the given ticks.</summary>
    public virtual void MagicEraseEnd(ColorEraseRun run, uint finish) { }

    /// <summary>Shows two color erasers that clear the board for the given ticks.</summary>
    public virtual IEraseAnim[]? FullScreenErase(ZEraseElement from, ZEraseElement to, uint duration) => null;

    // Flights of generated pieces.
    public virtual IEraseAnim? CollectionGen(ZEraseElement e, ZCoordinate target, ZElementName gen, uint flight) => null;

    /// <summary>Shows the machine filling up, or if there are targets, a bubble flying to each of them for the given ticks.</summary>
    public virtual void BubbleMachineErase(ZEraseElement e, ZEraseElement?[]? bubbleTargets, uint flight) { }

    /// <summary>Lets a safe shake that has lost a level, and returns the effect.</summary>
    public virtual IEraseAnim? SafeBoxHit(ZEraseElement e, string fxName) => null;
}
