using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What shows a thing on the board. It can be dimmed as a whole.</summary>
public class ZEraseBaseView : Component
{
    /// <summary>From here on it is drawn as it was made.</summary>
    private const float FullAlpha = 0.98f;

    private const float DimBrightness = 2f / 3;

    private static readonly ShaderProperty _color = "_Color", _tintColor = "_TintColor";

    private Renderer[]? renders;
    private Material?[][] sharedMaterials = [];
    private Material?[][] copyedMaterials = [];
    private bool _isDimmed;

    /// <summary>Below full it is also darker: so the tutorial shows what must not be touched.</summary>
    public void SetAlpha(float alpha)
    {
        if (alpha >= FullAlpha)
        {
            if (_isDimmed) UseMaterials(sharedMaterials, dimmed: false);
            return;
        }
        if (renders == null) CopyMaterials();
        if (!_isDimmed) UseMaterials(copyedMaterials, dimmed: true);
        var color = new Color(DimBrightness, DimBrightness, DimBrightness, alpha);
        foreach (var materials in copyedMaterials)
            foreach (var material in materials)
                if (material!.HasProperty(_color)) material.SetColor(_color, color);
                else if (material.HasProperty(_tintColor)) material.SetColor(_tintColor, color);
    }

    // Most views are never dimmed, and a board has hundreds of materials: they are copied when the first one is needed.
    private void CopyMaterials()
    {
        renders = [.. SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true)];
        sharedMaterials = new Material?[renders.Length][];
        copyedMaterials = new Material?[renders.Length][];
        for (int i = 0; i < renders.Length; i++)
        {
            sharedMaterials[i] = renders[i].SharedMaterials;
            copyedMaterials[i] = renders[i].Materials;
            renders[i].SharedMaterials = sharedMaterials[i];
        }
    }

    private void UseMaterials(Material?[][] materials, bool dimmed)
    {
        _isDimmed = dimmed;
        for (int i = 0; i < renders!.Length; i++)
            if (renders[i] != null)
                renders[i].SharedMaterials = materials[i];
    }
}
