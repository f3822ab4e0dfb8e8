/*
 * Replaces the scene's lightmaps with one of two arrays on each OnModify call, alternating between
 * them by a flag.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Switches between two sets of lightmaps.</summary>
public class ModifyLightmapping : Component
{
    public Texture2D[] lightMappingList0 = [], lightMappingList1 = [];
    [NotAuthored] public bool isZero = true;

    public void OnModify()
    {
        Lightmaps.Colors = isZero ? lightMappingList0 : lightMappingList1;
        isZero = !isZero;
    }
}
