namespace Cinderhold.Engine;

/// <summary>Sorts the renderers on its object and below among themselves, and stands as one among all others.</summary>
public sealed class SortingGroup : Component
{
    [Authored] public string SortingLayerName { get => SortingLayers.Name(SortingLayer); set => SortingLayer = SortingLayers.Order(value); }
    public int SortingLayer { get; set; }
    [Authored] public int SortingOrder { get; set; }
}
