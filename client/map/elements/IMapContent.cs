using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Supplies the map with things, and hears of each change of the viewport.</summary>
public interface IMapContent
{
    void UpdateViewport(RectInt viewport, float distance, int lod);
    void Clear();
}
