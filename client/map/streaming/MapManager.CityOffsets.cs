using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

// The offset of the city from its usual position, along the rotated axes of the city. The shader for the fog on buildings uses it.
public partial class MapManager
{
    public Vector3 BaseCityEntityPosition = new(-0.5f, 0.5f, 0);
    public float lastOffsetX = 0.4f, lastOffsetY = -0.32f;

    private Vector3 _CityEntitySavedPosition = new(-0.5f, 0.5f, 0);

    public Vector3 CityEntitySavedPosition
    {
        get => _CityEntitySavedPosition;
        set
        {
            _CityEntitySavedPosition = value;
            if (value.Near(BaseCityEntityPosition)) return;
            Shader.Globals.SetFloat("_OffsetX", GetOffsetX());
            Shader.Globals.SetFloat("_OffsetY", GetOffsetY());
        }
    }

    public float GetOffsetX() => ComputeOffsets().X;
    public float GetOffsetY() => ComputeOffsets().Y;

    private Vector2 ComputeOffsets()
    {
        var moved = (_CityEntitySavedPosition - BaseCityEntityPosition) * 0.707f;
        (lastOffsetX, lastOffsetY) = (moved.Y + 0.39f - moved.X, moved.X + (moved.Y - 0.32f));
        return new Vector2(lastOffsetX, lastOffsetY);
    }
}
