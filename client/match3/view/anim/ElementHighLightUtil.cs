using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Highlights the piece under the finger.</summary>
public class ElementHighLightUtil : Component
{
    public Material? highLightMaterial;
    public Material? normalMaterial;

    /// <summary>The instance of the current board; null when nothing is drawn.</summary>
    public static ElementHighLightUtil? Instance { get; private set; }

    public static void ResetStatic() => Instance = null;

    public void SetElementHighLightState(bool isHighLight, ZCoordinate co) =>
        SetElementHighLightState(isHighLight, ZEraseManager.Instance.eraseController?.eraseMap?.GetTopElement(co));

    public void SetElementHighLightState(bool isHighLight, ZEraseElement? e)
    {
        // Every refused touch turns the highlight off, which must not brighten a piece that the guide has dimmed.
        if (e?.view is not { } view || view == null || view.IsDimmed || view.root?.GetComponent<SpriteRenderer>() is not { } picture) return;
        bool stays = e.group is ZElementGroup.Earth or ZElementGroup.BIRDSNEST;
        if (isHighLight && !stays) picture.SharedMaterial = highLightMaterial;
        // A piece that the guide has dimmed has a material of its own, and keeps it.
        else if (picture.SharedMaterial == highLightMaterial) picture.SharedMaterial = normalMaterial;
    }

    protected void OnCreated() => Instance = this;

    protected void OnObjectDestroyed()
    {
        if (ReferenceEquals(Instance, this)) Instance = null;
    }
}
