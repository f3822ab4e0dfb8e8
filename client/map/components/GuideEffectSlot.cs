using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;

namespace Cinderhold;

/// <summary>The particle effect with which the tutorial marks a view above the map.</summary>
internal sealed class GuideEffectSlot
{
    private bool _guideAdded;
    private uint _ticket;
    private SceneObject? _guideEffect, _container;
    private UIParticleWidget? _effectWidget;
    private Vector3 _effectPos;
    private int _depth;

    /// <summary>
    /// Shows the effect inside a container. While the container is null because the view does not exist yet, nothing is loaded.
    /// </summary>
    public void Add(SceneObject? container, Vector3 offset, int depth, string assetPath)
    {
        _container = container;
        _effectPos = offset;
        _depth = depth;
        if (container == null) return;
        if (!_guideAdded)
        {
            _guideAdded = true;
            _ticket = InstantiatedObjectManager.instance.Get(assetPath, OnLoaded, InstantiatedCachedType.Always, true);
        }

        if (_guideEffect == null) return;
        _guideEffect.SetActive(true);
        _guideEffect.Transform.LocalPosition = offset;
    }

    /// <summary>Removes the effect. If it is still loading, the request is canceled.</summary>
    public void Remove(bool destroyWidgetNow)
    {
        if (!_guideAdded) return;
        _guideAdded = false;
        InstantiatedObjectManager.instance.Unreqest(_ticket);
        if (_effectWidget != null && destroyWidgetNow) _effectWidget.DestroyNow();
        else if (_effectWidget != null) _effectWidget.Destroy();
        PooledViews.GiveBack(_guideEffect);
        _effectWidget = null;
        _guideEffect = null;
        _container = null;
    }

    private void OnLoaded(SceneObject? effect)
    {
        if (effect == null) return;
        _guideEffect = effect;
        if (_container != null)
        {
            effect.Transform.SetParent(_container.Transform, keepWorldPlacement: false);
            CommonUtil.ResetTransform(effect.Transform);
        }

        effect.Transform.LocalPosition = _effectPos;
        _effectWidget = effect.AddComponent<UIParticleWidget>();
        _effectWidget.depth = _depth;
    }
}
