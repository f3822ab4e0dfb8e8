using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The number on a piece that counts.</summary>
public class ZEraseNumView : Component
{
    public Label? unitDigit;

    public void SetNum(int num) => SetString(num.ToString(CultureInfo.InvariantCulture));

    public void SetString(string content)
    {
        if (unitDigit != null) unitDigit.text = content;
    }
}
