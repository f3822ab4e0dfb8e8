using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Adds content to the map and is notified of each change of the viewport.</summary>
public interface IMapContent
{
    void UpdateViewport(RectInt viewport, float distance, int lod);
    void Clear();
}
