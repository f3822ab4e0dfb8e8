using System;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

/// <summary>Sells a pack of the booster whose "+" was clicked.</summary>
public sealed class BoosterShopDialog : BattleDialog
{
    /// <param name="bought">Called with the number of boosters and their price, once the game service has accepted the purchase.</param>
    public BoosterShopDialog(ZTableBooster.Entry pack, Action<int, int> bought) : base("BoosterDialog", true)
    {
        int coins = PlayerModel.State.Coins;
        bool canPay = coins >= pack.BuyPrice;
        Part<Label>("title").text = Language.GetContent("booster_" + pack.Id);
        Part<SpriteWidget>("icon").spriteName = IconOf(pack);
        Part<Label>("count").text = "× " + pack.BuyNum;
        Part<Label>("rule").text = Language.GetContent("rule_" + pack.Id);
        Part<Label>("purse").text = Language.GetContent(canPay ? "battle_shop_purse" : "battle_shop_poor", TownCounters.Format(coins));
        Part<Label>("price").text = TownCounters.Format(pack.BuyPrice);
        Part<Button>("buy").isEnabled = canPay;
        OnChoice("close", null);
        OnChoice("buy", () => ServerLine.Ask(new CgBuyBooster { Booster = pack.Id }, state =>
        {
            PlayerModel.Take(state);
            ZEventManager.Send(PlaySound.Create("ui_purchase", 1, null, false));
            bought(pack.BuyNum, pack.BuyPrice);
        }));
    }

    /// <summary>Returns the name of a booster's sprite in the interface's atlas.</summary>
    public static string IconOf(ZTableBooster.Entry booster) => booster.Resource.Substring(booster.Resource.LastIndexOf('/') + 1);
}
