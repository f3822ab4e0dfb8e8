using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A badge whose number is set directly.</summary>
public class RedPoint : Component
{
    public Label lblNumber = null!;

    public void SetNumber(int number)
    {
        SceneObject.SetActive(number > 0);
        lblNumber.text = number.ToString(CultureInfo.InvariantCulture);
    }
}
