using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a sign that holds a curtain with ropes. It is a figure with its own animation clips.</summary>
public class ZEraseCurtainRopeAnim : Component
{
    public Skeleton? ropeAnim;
    public SpriteRenderer? cleanElement;
    public Label? elementNum;
    public ParticleSystem[] ropeBrokenEffect = [];
    public ParticleSystem? brandBrokenEffect, curtainCollectEffect, ice;
    public Material[] iceMaterials = [];

    public void Init(ZEraseCurtainElement curtain)
    {
        if (cleanElement != null && ZEraseManager.Instance.GetElementSprite(
            ZEraseCurtainElementView.GetCurtainIcon(curtain.TargetElement)) is { } icon) cleanElement.Sprite = icon;
        Play("stop", curtain.Height);
        InitTagMaterial(curtain.TargetElement);
        SetText(curtain.NeedNumber);
    }

    public void InitTagMaterial(ZElementName kind)
    {
        if (ice != null && SelectMaterial(kind) is { } material) ice.SharedMaterial = material;
    }

    public Material? SelectMaterial(ZElementName kind)
    {
        int index = kind switch { ZElementName.NORMAL_B => 1, ZElementName.NORMAL_D => 2, ZElementName.NORMAL_E => 3, ZElementName.NORMAL_F => 4, _ => 0 };
        return index < iceMaterials.Length ? iceMaterials[index] : null;
    }

    public void SetText(int number)
    {
        if (elementNum != null) elementNum.text = number.ToString(CultureInfo.InvariantCulture);
    }

    public void PlayBrokenAnim(int lv)
    {
        if (curtainCollectEffect != null) curtainCollectEffect.Play();
        Play("broken", lv);
    }

    public void PlayEraseAnim(int lv) => Play("erase", lv);

    public void PlayRopeBrokenEffect()
    {
        foreach (var effect in ropeBrokenEffect) effect.Play();
    }

    public void PlayBrandEffect()
    {
        if (brandBrokenEffect != null) brandBrokenEffect.Play();
    }

    protected void OnActivated()
    {
        if (ropeAnim != null) ropeAnim.SceneObject.SetActive(true);
    }

    private void Play(string what, int lv)
    {
        if (ropeAnim != null) ropeAnim.SetAnimation(0, $"Curtain_{what}_{lv}", false);
    }
}
