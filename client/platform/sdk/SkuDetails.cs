namespace Cinderhold;

/// <summary>A product of the platform's store.</summary>
public class SkuDetails
{
    public string mSku = "";
    public string mPriceCurrencyCode = "";
    public string mPriceUI = "";
    public double mAmout;
    public string mType = "";
}
