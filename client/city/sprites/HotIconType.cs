namespace Cinderhold;

/// <summary>Names of icons that scripts use.</summary>
public static class HotIconType
{
    public const string ILSample = "ILSample", MythicTitanOpenBG = "mythictitanopenbg", HeroEvolutionIcon = "", Box = "box";
}
