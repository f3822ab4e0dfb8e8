namespace Cinderhold;

/// <summary>The source of an attribute.</summary>
public enum PropertySource
{
    Invalid = -1,
    Building = 1,
    Hero_Skill_Effect = 5,
    MonthCard = 6,
    VIP = 7,
    Buff = 9,
    Tech = 10,
    Hero_Talent = 11,
    Alliance_Tech = 12,
}
