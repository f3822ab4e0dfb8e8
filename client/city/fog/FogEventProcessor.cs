using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Controls the fog object of an area. Set a configuration, call <see cref="RefreshAndLoad"/>, and then show or reveal the fog.
/// </summary>
public class FogEventProcessor
{
    private const float DefaultRevealSeconds = 3, LongRevealSeconds = 5;
    private const int RevealingRadius = 6;

    /// <summary>The unlocked areas: bit i is set if area i is unlocked.</summary>
    public static ulong unlockAreaFlag;

    private IFogObject? _activeFog;
    private FogConfigVO? _config;
    private Transform? _fogParent;
    private FogRenderToRTT? _fogRenderToRTT;

    public static void ResetStatic()
    {
        unlockAreaFlag = 0;
        AbstractFogObject.ResetStatic();
    }

    /// <summary>Sets a configuration. If all fog is drawn as one mesh, the parent becomes the root of that mesh.</summary>
    public void UpdateProcesser(Transform fogParent, FogConfigVO config)
    {
        (_fogParent, _config) = (fogParent, config);
        fogParent.SceneObject.Layer = Layers.CITY_FOG;
        config.revealDuration = DefaultRevealSeconds;
        if (CityFogOfWarManager.IsMerged && fogParent.GetComponent<FogRenderToRTT>() == null)
        {
            _fogRenderToRTT = fogParent.AddComponent<FogRenderToRTT>();
            _fogRenderToRTT.BufferCamera = MainCameraManager.Instance?.LogicMainCamera;
        }
        if (_fogRenderToRTT != null) config.fogRenderToRTT = _fogRenderToRTT;
    }

    public void RefreshRevealingFogConfig(int centerX, int centerY, Transform fogParent)
    {
        var config = NewConfig(FogObjectType.RevealingFog, fogParent, 2 * RevealingRadius, LongRevealSeconds);
        (config.localPosition, config.localRot) = (CityConst.CityFogOffset, new Vector3(0, 180, 45));
        config.tiling = CityUtils.CityGridPosToFogTilingOffset(centerX, centerY, RevealingRadius);
    }

    public void RefreshAreaTransparentFogConfig(int centerX, int centerY, int gridSize, Transform fogParent)
    {
        var config = NewConfig(FogObjectType.AreaTransparentDisplay, fogParent, gridSize, LongRevealSeconds);
        LayOnTile(config, centerX, centerY);
        config.tiling = CityUtils.CityGridPosToFogTilingOffset(centerX, centerY, gridSize / 2);
    }

    /// <summary>
    /// Sets the configuration for <see cref="FogObjectType.RevealDisplay"/>. For any other kind, the fog is removed at the next
    /// <see cref="RefreshAndLoad"/>.
    /// </summary>
    public void RefreshFogConfig(
        FogObjectType fogType, int cityX, int cityY, float fogX, float fogY, Transform fogParent, float fogSquareRange, float fadeOutDuration)
    {
        var config = NewConfig(fogType, fogParent, 2 * fogSquareRange, fadeOutDuration);
        LayOnTile(config, fogX, fogY);
        config.tiling = CityUtils.CityGridPosToFogTilingOffset(fogX, fogY, fogSquareRange, fogSquareRange);
        if (fogType == FogObjectType.RevealDisplay) return;
        FogConfigVO.Recycle(config);
        _config = null;
    }

    /// <summary>Creates the hidden fog object for the configuration, or updates the position of the existing one.</summary>
    public void RefreshAndLoad()
    {
        if (_config == null)
        {
            RemoveFog();
            return;
        }
        _config.parent = _fogParent;
        if (_activeFog != null && _activeFog.type != _config.fogObjectType) UnloadFog();
        bool isNew = _activeFog == null;
        _activeFog ??= CityFogOfWarManager.instance.CreateFogObject(_config.fogObjectType);
        if (_activeFog == null) return;
        _activeFog.config = _config;
        if (isNew)
        {
            _activeFog.Load();
            _activeFog.Disappear();
        }
        _activeFog.ApplayObjectParams();
        _activeFog.RefreshUnlockMark();
    }

    public void RemoveFog()
    {
        (_fogParent, _config) = (null, null);
        UnloadFog();
    }

    public void Dispose() => RemoveFog();
    public void FadeOut() => _activeFog?.FadeOut();
    public void PlayAnim(int animId) => _activeFog?.PlayAnim(animId);
    public void Disappear() => _activeFog?.Disappear();

    public void FadeIn()
    {
        _activeFog?.FadeIn();
        _activeFog?.Appear();
    }

    /// <summary>
    /// Shows the fog object. Does nothing if all fog is drawn as one mesh; <see cref="FadeIn"/> also works in that case.
    /// </summary>
    public void Appear()
    {
        if (!CityFogOfWarManager.IsMerged) _activeFog?.Appear();
    }

    private static void LayOnTile(FogConfigVO config, float x, float y) =>
        (config.localPosition, config.localRot) = (CityUtils.CityGridPosToLocalPos(x, y, 0) + CityConst.CityFogOffset, new Vector3(0, 180, 90));

    private FogConfigVO NewConfig(FogObjectType type, Transform fogParent, float tiles, float revealDuration)
    {
        _config ??= FogConfigVO.GetFogConfigs();
        _config.Reset();
        (_config.fogObjectType, _config.revealDuration) = (type, revealDuration);
        _config.parent = _fogParent = fogParent;
        _config.localScale = new Vector3(tiles * CityConst.CityTileRealWidth);
        return _config;
    }

    private void UnloadFog()
    {
        _activeFog?.UnLoad();
        _activeFog = null;
    }
}
