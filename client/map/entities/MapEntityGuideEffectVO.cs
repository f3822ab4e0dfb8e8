using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Where the guide's effect is shown on an entity.</summary>
public class MapEntityGuideEffectVO
{
    public Vector3 offset;
    public int depth;
    public bool isInCityEntity, canShow = true;
    public SceneObject? followTargetParent;
}
