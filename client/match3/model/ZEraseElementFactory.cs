/*
 * Decides which class implements an element: Create matches the name against its arms and passes
 * name, parameter and shape unchanged to the constructor it picks. It keeps no state and does not
 * touch the board, so the caller places the new object itself, as the map's Generate does through
 * DoOneDrop for falling pieces and jelly. A name without an arm becomes a plain ZEraseElement
 * instead of raising an error. A new element class therefore takes effect only once its name has
 * an arm here.
 */
namespace Cinderhold;

/// <summary>Creates the element object for an element name.</summary>
public static class ZEraseElementFactory
{
    /// <summary>
    /// The range arms compare numeric values, so they depend on the order of ZElementName: a member
    /// inserted between SAND_L1 and SAND_L3 would become a sand element, and moving a member out of
    /// its range would send it to another arm. In the sand arm, "and" binds tighter than "or", so
    /// it reads as the range SAND_L1 to SAND_L3, plus FLOWER_POT_SAND. The result is never null,
    /// and no name is refused. A caller that may hold ZElementName.NULL has to test for it first,
    /// as Generate does with the jelly roll.
    /// </summary>
    public static ZEraseElement Create(ZElementName name, string? eleParam, ZCellShape shape) => name switch
    {
        ZElementName.Occupy => new ZEraseOccupyElement(name, eleParam, shape),
        >= ZElementName.ENERGYBOMB_A and <= ZElementName.ENERGYBOMB_F => new ZEraseEnergyBombElement(name, eleParam, shape),
        ZElementName.BOMB => new ZEraseBombElement(name, eleParam, shape),
        ZElementName.COLOR_ERASE => new ZEraseColorEraseElement(name, eleParam, shape),
        >= ZElementName.SAND_L1 and <= ZElementName.SAND_L3 or ZElementName.FLOWER_POT_SAND =>
            new ZEraseSandElement(name, eleParam, shape),
        >= ZElementName.STONE_L1 and <= ZElementName.STONE_L3 => new ZEraseStoneElement(name, eleParam, shape),
        >= ZElementName.SAFEBOX_0 and <= ZElementName.SAFEBOX_4 => new ZEraseSafeBoxElement(name, eleParam, shape),
        >= ZElementName.WOOD_1 and <= ZElementName.WOOD_4 => new ZEraseWoodElement(name, eleParam, shape),
        ZElementName.COLLECTION1 => new ZEraseBirdElement(name, eleParam, shape),
        ZElementName.BREAD_MACHINE => new ZEraseBreadMachineElement(name, eleParam, shape),
        ZElementName.DISH => new ZEraseDishElement(name, eleParam, shape),
        ZElementName.RAINBOW_CAKE => new ZEraseTowelElement(name, eleParam, shape),
        >= ZElementName.GIFT_BOX1 and <= ZElementName.GIFT_BOX3 => new ZEraseGiftBoxElement(name, eleParam, shape),
        >= ZElementName.COLOR_BOX1 and <= ZElementName.COLOR_BOX3 => new ZEraseColorBoxElement(name, eleParam, shape),
        ZElementName.CURTAIN => new ZEraseCurtainElement(name, eleParam, shape),
        ZElementName.FLAP => new ZEraseFlapElement(name, eleParam, shape),
        ZElementName.ROPE_HEAD1 or ZElementName.ROPE_HEAD2 or ZElementName.ROPE_BODY =>
            new ZEraseRopeElement(name, eleParam, shape),
        ZElementName.MOUSE_HOLE => new ZEraseMouseHoleElement(name, eleParam, shape),
        ZElementName.LOGGERS => new ZEraseLoggerElement(name, eleParam, shape),
        ZElementName.MEDICALKIT_1 or ZElementName.MEDICALKIT_2 => new ZEraseMedicalKitElement(name, eleParam, shape),
        >= ZElementName.GARDEN1 and <= ZElementName.GARDEN5 => new ZEraseGardenElement(name, eleParam, shape),
        ZElementName.UNIVERSALGEN1 => new ZEraseUniversalGenElement(name, eleParam, shape),
        ZElementName.Petard => new ZErasePetardElement(name, eleParam, shape),
        ZElementName.KeyHolder or ZElementName.KeyHolderCrush => new ZEraseKeyHolderElement(name, eleParam, shape),
        ZElementName.FLOWERPOT1 or ZElementName.FLOWERPOT2 => new ZEraseFlowPotElement(name, eleParam, shape),
        ZElementName.Earth => new ZEraseEarthElement(name, eleParam, shape),
        ZElementName.BirdsNest => new ZEraseBirdsNestElement(name, eleParam, shape),
        ZElementName.BALLOONBOX => new ZEraseBalloonBoxElement(name, eleParam, shape),
        >= ZElementName.ROCKET_RED and <= ZElementName.ROCKET_PURPLE => new ZEraseRocketElement(name, eleParam, shape),
        ZElementName.PUNKAH => new ZErasePunkahElement(name, eleParam, shape),
        ZElementName.TIN => new ZEraseTinElement(name, eleParam, shape),
        ZElementName.METALTUBE => new ZEraseMetalTubeElement(name, eleParam, shape),
        ZElementName.PENGUIN => new ZErasePenguinElement(name, eleParam, shape),
        ZElementName.COOKIEJAR => new ZEraseCookieJarElement(name, eleParam, shape),
        ZElementName.JAR => new ZEraseJarElement(name, eleParam, shape),
        ZElementName.CHAINSAWBOX => new ZEraseChainsawElement(name, eleParam, shape),
        ZElementName.ZOMBIE => new ZEraseZombieBaseElement(name, eleParam, shape),
        ZElementName.ZOMBIESTRONG => new ZEraseZombieStrongElement(name, eleParam, shape),
        ZElementName.DOG => new ZEraseBaseSkeletonElement(name, eleParam, shape),
        ZElementName.HostageCage => new ZEraseHostageCageElement(name, eleParam, shape),
        ZElementName.OilDrum => new ZEraseOilDrumElement(name, eleParam, shape),
        _ => new ZEraseElement(name, eleParam, shape),
    };
}
