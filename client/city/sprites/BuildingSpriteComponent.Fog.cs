/*
 * CheckSpriteFogStyle decides whether the copy is needed; if so, it creates it, gives it the
 * building's current sprite and passes the fog density and the map offsets to the shader. Camera
 * changes, area changes and RefreshSprite lead to it. The copy is created on demand and only
 * disabled while it is not needed; DestroyFogCopy removes it when the template is given back. The
 * material and the property block are created together, so a null check of one also covers the
 * other.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold;

// Draws a building in a locked area a second time, as a copy through which the fog is visible.
public partial class BuildingSpriteComponent
{
    private const int FogLayer = 20;

    /// <summary>
    /// Shared by the components, which is possible because AlphaSetter writes the alpha right
    /// before it uses the color; the other channels stay black.
    /// </summary>
    private static Color _tweenColor = Color.Black;

    private SpriteRenderer? _fogSpriteRenderer;
    private Material? _fogSpriteMat;
    private MaterialPropertyBlock? mpb;
    /// <summary>
    /// NaN equals no number, so the first density is written in any case. The offsets start at
    /// -0.001 so that a first offset of 0 also counts as a change.
    /// </summary>
    private float _currAlpha, specialValueRemain = float.NaN, lastOffsetX = -0.001f, lastOffsetY = -0.001f;
    private bool isShowFogMask;
    private int lastLOD = -1;

    public static void ResetStatic() => _tweenColor = Color.Black;

    public float AlphaGetter() => _currAlpha;

    public void AlphaSetter(float value)
    {
        _currAlpha = _tweenColor.A = value;
        if (_fogSpriteMat == null) return;
        mpb!.SetColor(ShaderProperty.Color, _tweenColor);
        _fogSpriteRenderer!.SetPropertyBlock(mpb);
    }

    /// <summary>Updates the fog. Must be called when another area was unlocked, since the fog is thinner near unlocked areas.</summary>
    public void UpdateFog() => SetSepecialValue();

    public void CheckSpriteFogStyle()
    {
        if (renderer == null) return;
        int lod = CameraManager.instance.Initialized ? CameraManager.instance.GetCurrentLod() : 0;
        // The copy is shown only at level of detail 0, for a known plot whose area is still
        // locked.
        if (lod >= 1 || _landVo == null || IsUnlocked(CityUtils.GetUnlockIntIdByCoordinate(_landVo.centerX, _landVo.centerY)))
        {
            lastLOD = lod;
            HideFogCopy();
            return;
        }

        InitSpriteFogStyle();
        // The own city hall appears again whenever the level returns to 0, for example after 1.
        // Other buildings pass here once for each copy, until DestroyFogCopy clears the flag.
        if (isSelfCityHall ? lod == 0 && lastLOD != 0 : !isShowFogMask)
        {
            (lastLOD, isShowFogMask) = (0, true);
            OnMaskFogAppear();
        }

        UpdateBuildingFog();
        _fogSpriteRenderer!.Sprite = renderer.Sprite;
        if (_fogSpriteMat == null) return;
        SetSepecialValue();
        _fogSpriteMat.SetVector("_MaskTex_Atlas_TillingOffset", new Vector4(1, 1, 0, 0));
    }

    /// <summary>Returns the density of the fog above the plot. It depends on how many areas must be unlocked before this one.</summary>
    public float GetFogParam()
    {
        if (_landVo?.initialCoverMeta is not { } cover || SelfCityDataBrdige.lastUnlockArea is not { } last) return 1;
        if (InnermapMeta.Get(cover.region) is not { dicFrogParam.Count: > 0 } area) return 1;
        var steps = area.dicFrogParam.Keys;
        // Picks the smallest step that is not below the distance in unlock order, or the largest
        // step if the distance exceeds them all. With steps 1, 3 and 5, a distance of 2 uses the
        // entry of 3, and a distance of 9 that of 5.
        return area.dicFrogParam[steps.Order().FirstOrDefault(step => step >= area.order - last.order, steps.Max())];
    }

    /// <summary>
    /// The shift binds tighter than the mask, so this reads the bit numbered by the area. A flag of
    /// 5 (binary 101) means that areas 0 and 2 are unlocked and area 1 is not.
    /// </summary>
    private static bool IsUnlocked(int area) => (FogEventProcessor.unlockAreaFlag >> area & 1) != 0;

    private void InitSpriteFogStyle()
    {
        if (_fogSpriteRenderer != null) return;
        var copy = EngineObject.Copy(renderer!.SceneObject, renderer.Transform);
        CommonUtil.ResetTransform(copy.Transform);
        copy.Layer = FogLayer;
        _fogSpriteRenderer = copy.GetComponent<SpriteRenderer>()!;
        var shared = CityFogOfWarManager.instance.GetFogSharedMaterialByType(FogMatType.TransparentBuildingFog);
        if (shared == null) return;
        // An own material lets SetVector change this copy without touching the shared one.
        _fogSpriteRenderer.SharedMaterial = _fogSpriteMat = new Material(shared);
        mpb = new MaterialPropertyBlock();
    }

    private void OnMaskFogAppear()
    {
        if (_fogSpriteRenderer == null) return;
        _fogSpriteRenderer.Enabled = true;
        AlphaSetter(1);
        _fogSpriteRenderer.SceneObject.SetActive(true);
    }

    private void HideFogCopy()
    {
        if (_fogSpriteRenderer != null) _fogSpriteRenderer.Enabled = false;
    }

    private void DestroyFogCopy()
    {
        if (_fogSpriteRenderer != null) _fogSpriteRenderer.SceneObject.DestroyNow();
        if (_fogSpriteMat != null) _fogSpriteMat.Destroy();
        // The next copy has a new renderer without any of these settings.
        _fogSpriteRenderer = null;
        _fogSpriteMat = null;
        mpb = null;
        specialValueRemain = float.NaN;
        isShowFogMask = false;
        lastLOD = -1;
    }

    private void UpdateBuildingFog()
    {
        float x = MapManager.instance.GetOffsetX(), y = MapManager.instance.GetOffsetY();
        // The offsets are global shader values, so they are sent only if one of them moved by at
        // least a millionth.
        if (Math.Abs(x - lastOffsetX) < 1e-6f && Math.Abs(y - lastOffsetY) < 1e-6f) return;
        Shader.Globals.SetFloat("_OffsetX", lastOffsetX = x);
        Shader.Globals.SetFloat("_OffsetY", lastOffsetY = y);
    }

    private void SetSepecialValue()
    {
        if (mpb == null || SelfCityDataBrdige.lastUnlockArea == null) return;
        float value = GetFogParam();
        if (value == specialValueRemain) return;
        mpb.SetFloat("_MaskSpecial", specialValueRemain = value);
        _fogSpriteRenderer!.SetPropertyBlock(mpb);
    }
}
