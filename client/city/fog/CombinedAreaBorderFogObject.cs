using System;
using System.Numerics;

namespace Cinderhold;

/// <summary>The borders of a revealed area, which are shown and hidden together. The owner must fill <see cref="Borders"/>.</summary>
public class CombinedAreaBorderFogObject() : AbstractFogObject("BorderCombinedFog", true)
{
    public ILDictionary<int, AreaSingleBorderFogObject> Borders { get; } = new(8);

    public override void Load()
    {
        sceneObject.Name = _name;
        sceneObject.SetActive(false);
    }

    public override void Appear()
    {
        UITools.SetActiveVirtual(sceneObject, true);
        ForEachBorder(static border => border.Appear());
    }

    public override void FadeIn() => ForEachBorder(static border => border.FadeIn());
    public override void FadeOut() => ForEachBorder(static border => border.FadeOut());

    /// <summary>Does nothing, since each border has its own style.</summary>
    public void SetStyle(int index, Vector3 scale, float rotZ, int style, Vector4 texTrans, Vector3 localPos)
    {
    }

    /// <summary>Does nothing, since borders are added to <see cref="Borders"/>.</summary>
    public void SetSingleBorder(int borderIndex)
    {
    }

    protected override void BeforeObjectUnload()
    {
        ForEachBorder(static border => border.UnLoad());
        Borders.Clear();
    }

    private void ForEachBorder(Action<AreaSingleBorderFogObject> act)
    {
        for (int i = 0; i < Borders.Count; i++) act(Borders.At(i)!);
    }
}
