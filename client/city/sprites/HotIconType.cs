namespace Cinderhold;

/// <summary>The names of icons for the scripts.</summary>
public static class HotIconType
{
    public const string ILSample = "ILSample", MythicTitanOpenBG = "mythictitanopenbg", HeroEvolutionIcon = "", Box = "box";
}
