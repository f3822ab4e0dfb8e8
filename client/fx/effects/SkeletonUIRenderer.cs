using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A skeleton between widgets. Its depth is that of a place holder, or of the invisible widget that contains it.</summary>
public class SkeletonUIRenderer : Skeleton
{
    private static readonly ShaderProperty _grayEffect = "_GrayEffect";

    private int _lastRendererQueue = -1;
    private MeshRenderer? _meshRenderer;

    public UIPlaceHolderWidget? placeWidget;
    private UiInvisibleWidget? invisibleWidget;
    private bool _useGrayEffct, _canNotChangeSortingOrder;

    /// <summary>Added to the order of the place holder.</summary>
    public int sortingOrderOffset;

    /// <summary>Shows the skeleton in gray, and with it all others that share its material.</summary>
    public bool useGrayEffect
    {
        get => _useGrayEffct;
        set
        {
            _useGrayEffct = value;
            SetSkeletonMaterialGrayEffect();
        }
    }

    public override void Initialize(bool overwrite)
    {
        if (IsValid && !overwrite) return;
        base.Initialize(overwrite);
        if (!IsValid) return;
        _meshRenderer = GetComponent<MeshRenderer>();
        invisibleWidget = GetComponentInParent<UiInvisibleWidget>();
    }

    public void SetLayerAndOrder(int layer, int order)
    {
        SceneObject.Layer = layer;
        if (_meshRenderer != null) _meshRenderer.SortingOrder = order;
    }

    /// <summary>Sets the sorting order and stops following the place holder.</summary>
    public void SetOrderAndNotAutoChange(int order)
    {
        _canNotChangeSortingOrder = true;
        if (_meshRenderer != null) _meshRenderer.SortingOrder = order;
    }

    /// <summary>Follows the place holder again, from its next change on.</summary>
    public void RecoverCanNotChangeSortingOrder() => _canNotChangeSortingOrder = false;

    private void OnBeforeDraw()
    {
        if (_meshRenderer == null) return;
        if (invisibleWidget == null) invisibleWidget = GetComponentInParent<UiInvisibleWidget>();
        if (invisibleWidget != null && invisibleWidget.Batch is { } around)
        {
            _meshRenderer.SortingLayerName = around.sortingLayerName;
            _meshRenderer.SortingOrder = around.renderQueue;
        }
        if (placeWidget == null || placeWidget.Batch is not { } place || place.renderQueue == _lastRendererQueue || _canNotChangeSortingOrder) return;
        _lastRendererQueue = place.renderQueue;
        _meshRenderer.SortingOrder = _lastRendererQueue + sortingOrderOffset;
    }

    private void SetSkeletonMaterialGrayEffect()
    {
        if (_meshRenderer != null && _meshRenderer.SharedMaterial is { } material) material.SetInt(_grayEffect, _useGrayEffct ? 1 : 0);
    }
}
