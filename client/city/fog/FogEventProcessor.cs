using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Drives the fog object of one area: give it a config, call <see cref="RefreshAndLoad"/>, then show or reveal the fog.</summary>
public class FogEventProcessor
{
    private const float DefaultRevealSeconds = 3, LongRevealSeconds = 5;
    private const int RevealingRadius = 6;

    /// <summary>Bit i is set when area i is unlocked.</summary>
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

    /// <summary>Takes a config that the caller filled. Where fog is drawn merged, the parent becomes the root of the merged fog.</summary>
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

    /// <summary>Only <see cref="FogObjectType.RevealDisplay"/> gives a config; any other kind asks for the fog to be removed.</summary>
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

    /// <summary>Makes the fog object that the config asks for, hidden, or places the present one anew.</summary>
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

    /// <summary>Has no effect where fog is drawn merged; <see cref="FadeIn"/> shows a fog object there too.</summary>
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
