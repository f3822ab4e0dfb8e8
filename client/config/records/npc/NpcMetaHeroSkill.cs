/*
 * Carries one skill and its level, for the list in NpcMetaHero.
 */
namespace Cinderhold;

public class NpcMetaHeroSkill
{
    public string skillId = "";
    public int skillLevel;
}
