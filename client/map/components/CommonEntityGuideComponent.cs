/*
 * Shows the guide effect's view, for which the base class takes the context from the factory and
 * loads the instance, while this class keeps the typed data, wraps the instance in a skin and
 * passes on the depth.
 */
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace ZAD.Game.Map.Component;

/// <summary>Shows the tutorial's marker at a map object while it is refreshed with a <see cref="MapEntityGuideEffectVO"/>.</summary>
public class CommonEntityGuideComponent(BaseMapEntityUIComponent.IUIContextFactory factory)
    : BaseMapEntityUIComponent(factory, MapEntityComponentType.COMMON_ENTITY_GUIDE)
{
    private MapEntityGuideEffectVO? _effectVo;
    private GuideUIEffectSkin? _skin;

    /// <summary>
    /// Data of another type leaves _effectVo null and hides the marker. Inside a city entity,
    /// camera level 0 passes and level 1 does not.
    /// </summary>
    public override bool canShow =>
        _effectVo is { canShow: true } && (!_effectVo.isInCityEntity || CameraManager.instance.GetCurrentLod() < 1);

    public override bool refreshOnEntityAppear => true;

    public override void OnCreateComponentContex(object? data) => _effectVo = data as MapEntityGuideEffectVO;

    public override BaseScriptView CreateView(SceneObject viewObject) => _skin = new GuideUIEffectSkin(viewObject);

    public override Transform? GetViewParent() => HUDRoot.mainCityUIScaleRoot?.Transform;

    public override void RefreshView(object? viewData)
    {
        if (_effectVo != null && _skin?.effectContainer != null) _skin.effectContainer.depth = _effectVo.depth;
    }
}
