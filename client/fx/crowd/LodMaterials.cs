using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Chooses a material by the distance to the camera.</summary>
internal static class LodMaterials
{
    /// <summary>Returns null unless there is exactly one material more than distances.</summary>
    public static Material? Choose(Camera? camera, Vector3 position, float[]? distances, Material?[]? materials)
    {
        if (camera == null || distances == null || materials is not { Length: >= 2 } || materials.Length != distances.Length + 1) return null;
        float squared = Vector3.DistanceSquared(position, camera.Transform.Position);
        int index = 0;
        while (index < distances.Length && squared >= distances[index] * distances[index]) index++;
        return materials[index];
    }
}
