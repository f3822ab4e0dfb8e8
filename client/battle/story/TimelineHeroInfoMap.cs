using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lists the heroes of a timeline for the scripts.</summary>
public class TimelineHeroInfoMap : Component
{
    public List<TimelineHeroInfo> list = [];
}
