using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays the number on a piece with a counter.</summary>
public class ZEraseNumView : Component
{
    public Label? unitDigit;

    public void SetNum(int num) => SetString(num.ToString(CultureInfo.InvariantCulture));

    public void SetString(string content)
    {
        if (unitDigit != null) unitDigit.text = content;
    }
}
