using System;

namespace Cinderhold;

/// <summary>Selects the picture of an element that flies to its target display.</summary>
internal static class FlyIcons
{
    private static readonly string[] _towelColors = Enum.GetNames<RainBowColor>();

    /// <summary>Returns the picture for groups that do not use their normal picture; null for all others.</summary>
    public static string? Special(ZElementGroup group) => group switch
    {
        ZElementGroup.JEWELRY_BOX => "JEWELRY",
        ZElementGroup.STATUE => "STATUE_DIAMOND",
        ZElementGroup.MedicalKit => "MedicalKit",
        ZElementGroup.COOKIEJAR => "COOKIE",
        _ => null,
    };

    /// <summary>Returns the picture of an element that exists in several colors.</summary>
    public static string Colored(ZEraseElement e) => e.resource + _towelColors[Math.Clamp(ColorOf(e), 0, _towelColors.Length - 1)];

    public static int ColorOf(ZEraseElement e) => e.GetCommonValue(ZEraseElement.CommonIntKey.COLOR);
}
