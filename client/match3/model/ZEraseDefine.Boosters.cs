namespace Cinderhold;

// The pieces that boosters place, and the rewards for special pieces.
public static partial class ZEraseDefine
{
    /// <summary>
    /// Returns the piece that a booster places on the board. For a line booster without a direction, the direction is random.
    /// </summary>
    public static ZElementName BoosterToElement(string? boosterId) => boosterId switch
    {
        BOOSTER_PRE_DOUBLE_BOMB or BOOSTER_AFTER_BOMB => ZElementName.BOMB,
        BOOSTER_PRE_AIRPLANE or BOOSTER_AFTER_SQUARE_ERASE => ZElementName.SQUARE_ERASE,
        BOOSTER_PRE_COLOR_ERASE or BOOSTER_AFTER_COLOR_ERASE => ZElementName.COLOR_ERASE,
        BOOSTER_AFTER_LINE_H => ZElementName.LINE_H,
        BOOSTER_AFTER_LINE_V => ZElementName.LINE_V,
        BOOSTER_PRE_LINE_ERASE => ZEraseRandom.Range(0, 1) == 0 ? ZElementName.LINE_V : ZElementName.LINE_H,
        BOOSTER_AFTER_LINE_R => ZEraseRandom.Range(0, 1) == 0 ? ZElementName.LINE_H : ZElementName.LINE_V,
        _ => ZElementName.NULL,
    };

    /// <summary>Returns the coins for a special piece that is triggered in bonus time.</summary>
    public static int MagicToCoin(ZElementName e) => e switch
    {
        ZElementName.LINE_H => GameConfig.M3LineHRewardCoin,
        ZElementName.LINE_V => GameConfig.M3LineVRewardCoin,
        ZElementName.BOMB => GameConfig.M3BombRewardCoin,
        ZElementName.COLOR_ERASE => GameConfig.M3ColorEraseRewardCoin,
        ZElementName.SQUARE_ERASE => GameConfig.M3SquareEraseRewardCoin,
        _ => 0,
    };

    public static int EnergyToCoin() => GameConfig.AirplaneChangeCoin;

    /// <summary>The only row of the game's configuration table.</summary>
    internal static ZTableGameConfig.Entry GameConfig => ZTableManager.Instance.GetGameConfigByID(1) ??
        throw new System.InvalidOperationException("game_config has no row 1");
}
