using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Sorts the renderers on its object and below among themselves. In the order of all others, the group counts as one renderer.
/// </summary>
public sealed class SortingGroup : Component
{
    private static readonly List<Renderer> _members = [];

    [Authored] public string SortingLayerName { get => SortingLayers.Name(SortingLayer); set => SortingLayer = SortingLayers.Order(value); }
    public int SortingLayer { get; set; }
    [Authored] public int SortingOrder { get; set; }

    /// <summary>The group that contains this group.</summary>
    internal SortingGroup? Outer => Transform.Parent is { } parent ? Around(parent) : null;

    internal static SortingGroup? Around(Transform? at)
    {
        for (; at is not null; at = at.Parent)
            if (at.SceneObject.GetComponent<SortingGroup>() is { IsRunning: true } group) return group;
        return null;
    }

    private protected override void OnActivating() => TellMembers();
    private protected override void OnDeactivating() => TellMembers();

    private void TellMembers()
    {
        SceneObject.GetComponentsInChildren(_members);
        foreach (var renderer in _members) renderer.MarkGroupStale();
        _members.Clear();
    }
}
