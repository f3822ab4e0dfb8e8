using System;

namespace Cinderhold;

/// <summary>The picture that an element flies with; some leave most of themselves behind.</summary>
internal static class FlyIcons
{
    private static readonly string[] _towelColors = Enum.GetNames<RainBowColor>();

    /// <summary>For groups that fly with another picture than their own.</summary>
    public static string? Special(ZElementGroup group) => group switch
    {
        ZElementGroup.JEWELRY_BOX => "JEWELRY",
        ZElementGroup.STATUE => "STATUE_DIAMOND",
        ZElementGroup.MedicalKit => "MedicalKit",
        ZElementGroup.COOKIEJAR => "COOKIE",
        _ => null,
    };

    /// <summary>The picture of an element that comes in colors.</summary>
    public static string Colored(ZEraseElement e) => e.resource + _towelColors[Math.Clamp(ColorOf(e), 0, _towelColors.Length - 1)];

    public static int ColorOf(ZEraseElement e) => e.GetCommonValue(ZEraseElement.CommonIntKey.COLOR);
}
