using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The model of a hero in a timeline.</summary>
[Authored]
public class TimelineHeroInfo
{
    public int heroId;
    public CustomSkinnedMeshRenderer? skinnedMeshRender;
}
