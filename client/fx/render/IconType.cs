namespace Cinderhold;

/// <summary>The sets of icons. The name of a set is that of its member here.</summary>
public enum IconType
{
    MainUI,
    BattleUI,
    HeroIcon,
}
