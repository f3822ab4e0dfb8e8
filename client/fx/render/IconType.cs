namespace Cinderhold;

/// <summary>Sets of icons; each is called by the name of its member.</summary>
public enum IconType
{
    MainUI,
    BattleUI,
    HeroIcon,
}
