using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>The position of the tutorial's marker on an entity.</summary>
public class MapEntityGuideEffectVO
{
    public Vector3 offset;
    public int depth;
    public bool isInCityEntity, canShow = true;
    public SceneObject? followTargetParent;
}
