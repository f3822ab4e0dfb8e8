/*
 * Gives the rules one object to report events to, whether or not anything is drawn. The defaults
 * do nothing: methods with a result return null and the others have empty bodies, so a caller has
 * to accept null for a single animation as well as for an array. An override that returns
 * animations leaves their start to the flow, while one without a result has to start its effect
 * itself. The class keeps no record of elements or views; its one property, isEmptyAnim, is not
 * read by the methods here, so setting it does not silence an override by itself.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>
/// The animations that the rules start, with a method for each event. This class shows nothing, so a battle can run without a
/// screen. A view derives from it and overrides the methods.
/// </summary>
// The methods must not change the board, the goals or the random source, or a battle would depend on its view. Returned animations
// have not started; the flow plays them when it applies the response.
public partial class BoardPictures
{
    /// <summary>Set while the player skips the bonus. No animations are shown then.</summary>
    public bool isEmptyAnim { get; set; }

    // Moves.
    public virtual IEraseAnim? Swap(ZEraseElement e, bool isFrom, bool checkEnd) => null;
    public virtual void SwapEffect(ZEraseElement e, bool horizontal) { }
    /// <summary>
    /// Gets two cells and no elements, so an override has to work from positions or look the
    /// elements up.
    /// </summary>
    public virtual IEraseAnim? SpecialSwapEffect(ZCoordinate from, ZCoordinate to) => null;
    public virtual void ShowTapEffect(ZCoordinate co, bool canSwap) { }
    /// <summary>
    /// Names no cell, so an override must remember what ShowTapEffect has put up in order to remove
    /// it.
    /// </summary>
    public virtual void HideTapEffect() { }
    public virtual void MoveChangedBalloonBoxAction() { }

    // New, changed and shuffled elements.
    public virtual IEraseAnim? DropGen(ZEraseElement e) => null;
    /// <summary>
    /// One element can have several animations, hence the array. The delay has to be built into
    /// them, since the caller receives nothing else that carries it.
    /// </summary>
    public virtual IEraseAnim[]? SimpleGen(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? GenJam(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? GenSpreadSand(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? FlowerPotGenSpreadSand(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? GardenGenSpreadSand(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? CombieTurn(ZEraseElement e, float delay) => null;
    public virtual void NormalModifyCollect(ZEraseElement e) { }
    /// <summary>
    /// Both elements are passed, so that an override can take away the view of the old one and
    /// build that of the new one. This holds for the other methods with such a pair too.
    /// </summary>
    public virtual IEraseAnim[]? ModifyWithCfg(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? ModifyDirectly(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? ModifyBooster(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? PrewarPropsFillAnim(
        ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? BonusModeTurnSpecial(
        ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? MagicTurnElement(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? ModifyColorBox(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? ModifySpreadSandJar(
        ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? ModifyRopeHead(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? BirdTurnElement(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? SandLevelDown(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    public virtual IEraseAnim[]? JewelryBoxClose(ZEraseElement oldElement, ZEraseElement newElement, float delay) => null;
    /// <summary>
    /// Has a flag in place of the delay. An override must handle false as well, since the element
    /// is exchanged in either case.
    /// </summary>
    public virtual IEraseAnim? UniversalTurnElement(
        ZEraseElement oldElement, ZEraseElement newElement, bool isPlayAnim) => null;
    /// <summary>
    /// Called for a single element, while ShuffleFx takes no arguments and so suits an effect for
    /// the whole board.
    /// </summary>
    public virtual IEraseAnim? Shuffle(ZEraseElement e) => null;
    /// <summary>
    /// A view that maps elements to their pictures has to drop its entry here, or it keeps hold of
    /// elements that are gone.
    /// </summary>
    public virtual void ReleaseElementView(ZEraseElement e, bool putPool) { }

    // Matches and special pieces.
    public virtual IEraseAnim? NormalErase(
        ZEraseElement? e, float delay, bool isPatternMatch, int combo, bool collect) => null;
    public virtual IEraseAnim? NoEffectErase(ZEraseElement e, bool immediate) => null;
    /// <summary>
    /// The names of the effect and the sound come from the caller, so an override needs no case for
    /// each kind of element.
    /// </summary>
    public virtual IEraseAnim? CommonEraseAnim(
        ZEraseElement e, string fxName, string soundName, float duration, bool scale) => null;
    public virtual IEraseAnim[]? EraseWithCfg(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim? EraseElement(ZEraseElement e, float delay) => null;
    public virtual IEraseAnim[]? FlyTargetAndEraseWithFx(ZEraseElement e, float eraseDelay) => null;
    public virtual IEraseAnim[]? CombieToSpecial(ZEraseElement e, ZEraseMsg msg, float delay) => null;
    public virtual IEraseAnim[]? CombieErase(ZEraseElement e, uint groupId) => null;
    /// <summary>
    /// The rules have already worked out how far the line reaches. An override should draw up to
    /// the given ends and not compute its own, or picture and board could disagree.
    /// </summary>
    public virtual IEraseAnim[]? LineHErase(
        ZEraseElement e, ZCoordinate leftEnd, ZCoordinate rightEnd, int color, bool removeView, bool hasBomb,
        string fxName) => null;
    public virtual IEraseAnim[]? LineVErase(
        ZEraseElement e, ZCoordinate upEnd, ZCoordinate downEnd, int color, bool removeView, bool hasBomb,
        string fxName) => null;
    /// <summary>
    /// Only one end is passed, so the line is drawn from co to it. The vertical variant works the
    /// same way with the upper end.
    /// </summary>
    public virtual IEraseAnim[]? LineHPropErase(ZCoordinate co, ZCoordinate rightEnd) => null;
    public virtual IEraseAnim[]? LineVPropErase(ZCoordinate co, ZCoordinate upEnd) => null;
    public virtual IEraseAnim[]? LineCross(
        ZEraseElement from, ZEraseElement to, ZCoordinate leftEnd, ZCoordinate rightEnd, ZCoordinate upEnd,
        ZCoordinate downEnd) => null;
    /// <summary>
    /// The type does not tell what the two indexes of edges mean, so an override has to agree with
    /// the caller on the layout. The array is shared with the caller and must only be read.
    /// </summary>
    public virtual IEraseAnim[]? ThreeLineErase(
        ZEraseElement center, ZEraseElement other, int[,] edges, string eraseAnimName) => null;
    /// <summary>
    /// The area can be null, so an override has to check it before a loop. The same goes for
    /// SuperBombErase.
    /// </summary>
    public virtual IEraseAnim[]? BombErase(ZEraseElement e, List<ZCoordinate>? area, string bombFxName) => null;
    public virtual IEraseAnim[]? SuperBombErase(ZEraseElement center, ZEraseElement other, List<ZCoordinate>? area) => null;
    public virtual IEraseAnim? SmallCrossErase(ZEraseElement e) => null;
    /// <summary>
    /// The animation has to arrive after flyTime, because the rules set that time and do not wait
    /// for a view to report the landing.
    /// </summary>
    public virtual IEraseAnim? FlyTarget(
        ZEraseElement from, ZEraseElement second, string triggerName, ZCoordinate target, float flyTime) => null;
    public virtual IEraseAnim? Hammer(ZCoordinate co, float duration) => null;

    // Obstacles.
    public virtual IEraseAnim? CoinErase(ZEraseElement e, bool bonusMode) => null;
    public virtual IEraseAnim? TomatoErase(ZEraseElement e, bool bonusMode) => null;
    public virtual IEraseAnim[]? SandErase(ZEraseElement e) => null;
    public virtual IEraseAnim[]? SpreadSandErase(ZEraseElement e) => null;
    /// <summary>
    /// Unlike the area of a bomb, this list is not nullable; a caller without cells passes an empty
    /// one.
    /// </summary>
    public virtual IEraseAnim[]? SpreadSandJarErase(ZEraseElement e, List<ZCoordinate> cells) => null;
    public virtual IEraseAnim? EraseGarden(ZEraseElement e) => null;
    public virtual IEraseAnim? MedicalFlyToTarget(ZEraseElement e) => null;
    /// <summary>
    /// Has no result, so the flow gets nothing to play for this step; JarErase does hand back
    /// animations. The other pairs with ByLevel in the name are split the same way.
    /// </summary>
    public virtual void JarEraseByLevel(ZEraseJarElement e) { }
    public virtual IEraseAnim[]? JarErase(ZEraseJarElement e) => null;
    public virtual void GiftBoxEraseByLevel(ZEraseGiftBoxElement e) { }
    public virtual IEraseAnim? GiftBoxErase(ZEraseElement e) => null;
    public virtual void PunKahEraseByLevel(ZErasePunkahElement e) { }
    public virtual IEraseAnim[]? PunkahErase(ZErasePunkahElement e) => null;
    public virtual void ChainsawBoxEraseByLevel(ZEraseChainsawElement e) { }
    public virtual IEraseAnim[]? ChainsawBoxErase(ZEraseChainsawElement e, bool isLastOne) => null;
    public virtual IEraseAnim[]? TinErase(ZEraseTinElement e) => null;
    public virtual void ZombieEraseByLevel(ZEraseZombieBaseElement e) { }
    public virtual IEraseAnim[]? ZombieErase(ZEraseZombieBaseElement e) => null;
    public virtual void ZombieStrongEraseByLevel(ZEraseZombieStrongElement e) { }
    public virtual IEraseAnim[]? ZombieStrongErase(ZEraseZombieStrongElement e) => null;
    public virtual void HostageCageEraseAnim(ZEraseElement e) { }
    public virtual IEraseAnim[]? HostageCageFinalEraseAnim(ZEraseElement e) => null;
    public virtual void EarthEraseByLevel(ZEraseEarthElement e) { }
    public virtual IEraseAnim[]? EarthErase(ZEraseEarthElement e) => null;
    public virtual IEraseAnim[]? KeyHolderErase(ZEraseKeyHolderElement e) => null;
    /// <summary>
    /// Reports a whole group in one call. The signature does not say if e is in groupList, so an
    /// override should check before it animates e separately.
    /// </summary>
    public virtual IEraseAnim[]? KeyHolderEraseGroup(ZEraseKeyHolderElement e, List<ZEraseElement> groupList) => null;
    public virtual IEraseAnim[]? RopeShake(ZEraseRopeElement e, int ropeIndex, float delay) => null;
    public virtual IEraseAnim[]? LoggerErase(ZEraseLoggerElement e) => null;
    public virtual IEraseAnim[]? MetalTubeErase(ZEraseMetalTubeElement e) => null;
    public virtual IEraseAnim? FlapActive(ZEraseElement e, bool active) => null;
    /// <summary>
    /// The frozen cell is passed apart from the iceberg, because GenIce picks a cell next to the
    /// iceberg and not one that it covers.
    /// </summary>
    public virtual IEraseAnim? Iceberg(ZEraseElement e, ZCoordinate frozenCell) => null;

    // Collectors and generators.
    public virtual IEraseAnim? BreadCollect(ZEraseElement e) => null;
    /// <summary>
    /// The delay comes without a returned animation, so an override has to do the waiting itself.
    /// </summary>
    public virtual void IncreaseEnergy(ZEraseElement e, float delay) { }
    public virtual IEraseAnim? MouseHoleUpdate(ZEraseElement e) => null;
    public virtual IEraseAnim? MouseCollect(ZEraseElement e) => null;
    public virtual IEraseAnim? BirdCollectAnim(ZEraseElement e) => null;
    public virtual IEraseAnim? BirdEraseAnim(ZEraseElement e) => null;
    public virtual IEraseAnim? PenguinCollectAnim(ZEraseElement e) => null;
    public virtual IEraseAnim? PenguinEraseAnim(ZEraseElement e) => null;
    public virtual IEraseAnim[]? DishErase(ZEraseDishElement e, float delay) => null;
    public virtual IEraseAnim[]? RainBowErase(ZEraseElement e, int towelColor, bool erase) => null;
    public virtual IEraseAnim[]? PetardErase(ZErasePetardElement e, ZErasePetardElement.PetardButtonData button) => null;
    /// <summary>
    /// Hands over the flow itself. An override may read from it, but must not advance it, as the
    /// view would then steer the battle.
    /// </summary>
    public virtual IEraseAnim[]? FullScreenEraseByPetard(ZEraseElement e, ZEraseFlow flow) => null;
    public virtual IEraseAnim[]? CookieJar(ZEraseCookieJarElement e) => null;
    public virtual IEraseAnim[]? CookieJarBroken(ZEraseCookieJarElement e, List<ZEraseElement> cookieJarList) => null;
    public virtual IEraseAnim[]? BalloonBoxErase(ZEraseBalloonBoxElement e, int eraseElementColor) => null;
    /// <summary>
    /// An override must copy the spelling "Ballon", which differs from BalloonBoxErase, or the
    /// compiler finds no method to override.
    /// </summary>
    public virtual void BallonBoxEraseByLevel(ZEraseBalloonBoxElement e, int eraseElementColor) { }
    public virtual void BirdsNestEraseByLevel(ZEraseBirdsNestElement e) { }
    public virtual IEraseAnim[]? BirdsNestErase(ZEraseBirdsNestElement e) => null;
    /// <summary>
    /// The new piece is given as a name and a cell, so an override draws it from gen and needs no
    /// element at the target.
    /// </summary>
    public virtual IEraseAnim? BirdsNestFlyToTargetAnim(ZEraseElement e, ZCoordinate co, ZElementName gen) => null;
    public virtual IEraseAnim[]? PlayUniversalAnim(ZEraseElement e) => null;
    public virtual IEraseAnim[]? PlayUniversalCloseAnim(ZEraseElement e) => null;
    public virtual IEraseAnim[]? PlayUniversalEnergyCollectAnim(ZEraseElement e) => null;
    /// <summary>
    /// The flight time is a whole number of frames here, while FlyTarget takes a float, so the two
    /// values are not interchangeable.
    /// </summary>
    public virtual IEraseAnim? UniversalFlyToTargetAnim(
        ZEraseElement e, ZEraseElement targetElement, ZElementName gen, int flyFrame) => null;
    public virtual IEraseAnim? CurtainFlyAnim(
        ZEraseCurtainElement e, bool curtainBroken, CommonCollectFlyAnimData animData) => null;
    public virtual IEraseAnim? RocketCollectFlyAnim(
        ZEraseRocketElement e, CommonCollectFlyAnimData animData, bool isErase) => null;
}
