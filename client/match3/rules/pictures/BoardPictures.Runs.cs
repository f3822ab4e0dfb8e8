using System.Collections.Generic;

namespace Cinderhold;

// What the rules carry out over many ticks, and what surrounds the board. These are told how long a thing takes; they
// never decide it.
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

    // The page comes and goes.
    public virtual IEraseAnim? Appearance(ZEraseElement e, float delay) => null;
    public virtual void CollectInfoAnim(ZLvTarget target, ZCoordinate co, int num) { }
    public virtual void ShuffleFx() { }
    public virtual IEraseAnim[]? PlayLianshengFX(ZElementName[] names, List<ZCoordinate> coordinates) => null;

    // Planes.

    /// <summary>A plane takes off and lands after duration ticks; without a valid target it hovers.</summary>
    public virtual IEraseAnim? SquareEraseFlyAnim(PlaneFlight flight, uint duration) => null;

    /// <summary>In the air it turns to another target and reaches it after duration ticks.</summary>
    public virtual void SquareFlyAgain(PlaneFlight flight, uint duration) { }
    public virtual void PlaneLanded(PlaneFlight flight) { }

    // Color erase.
    public virtual void MagicEraseAnim(ColorEraseRun run) { }

    /// <summary>A ray leaves for a cell and reaches it after flight ticks.</summary>
    public virtual void MagicEraseRay(ColorEraseRun run, ZCoordinate co, uint flight) { }

    /// <summary>All rays have landed; the eraser goes after finish ticks.</summary>
    public virtual void MagicEraseEnd(ColorEraseRun run, uint finish) { }

    /// <summary>Two color erasers sweep the board for duration ticks.</summary>
    public virtual IEraseAnim[]? FullScreenErase(ZEraseElement from, ZEraseElement to, uint duration) => null;

    // Flights of generated pieces.
    public virtual IEraseAnim? CollectionGen(ZEraseElement e, ZCoordinate target, ZElementName gen, uint flight) => null;

    /// <summary>Without targets the machine only fills; otherwise a bubble flies to each, for flight ticks.</summary>
    public virtual void BubbleMachineErase(ZEraseElement e, ZEraseElement?[]? bubbleTargets, uint flight) { }

    /// <summary>A safe has lost a level: it shakes at once, and the effect is returned.</summary>
    public virtual IEraseAnim? SafeBoxHit(ZEraseElement e, string fxName) => null;
}
