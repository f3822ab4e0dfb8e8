using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Offers to buy and use a broadcast item. The caller sets the price and passes the callback for the purchase.</summary>
public class ChatBroadCastPanel : BasePanel
{
    public Label lblName = null!, lblDesc = null!, lblBuy = null!, lblGold = null!;
    public int price;
    private Action<int>? callback;

    public override void OnShow(object[]? pars)
    {
        if (pars is [Action<int> buy, ..]) callback = buy;
        lblBuy.text = Language.GetContent("mainCity_buyanduse");
        lblGold.text = price.ToString(CultureInfo.InvariantCulture);
    }

    public override void CloseSelf() => this.SetShown(false);

    public void BuyAndUse()
    {
        CloseSelf();
        callback?.Invoke(price);
    }
}
