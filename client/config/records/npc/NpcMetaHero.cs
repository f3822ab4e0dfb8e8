/*
 * Carries one hero of a team; NpcMeta.getHero creates it and leaves skills null.
 */
using System.Collections.Generic;

namespace Cinderhold;

public class NpcMetaHero
{
    public string heroId = "";
    public int heroLevel;
    public int heroStars;
    public List<NpcMetaHeroSkill>? skills;
}
