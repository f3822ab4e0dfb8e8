using System.Numerics;

namespace Cinderhold;

/// <summary>The job of a worker in the city. Only the scripts use it.</summary>
public class NpcWorkVO
{
    public Vector2 tilePos;
    public int tileIndex = -1;
    public CityWorkType workType;
    public NpcBehaviorType bType;
    public long buildingId = -1;
    public string? heroId;
}
