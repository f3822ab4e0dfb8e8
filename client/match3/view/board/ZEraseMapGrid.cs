using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Displays a page of the board. The positions of its elements, effects and shared grounds are relative to its lower left corner.
/// </summary>
public class ZEraseMapGrid : Component
{
    private const float HalfCell = ZEraseDefine.CELL_SIZE / 2f;

    private readonly Dictionary<string, ZEraseSpliceElementLayer?> _elementGroundLayer = [];
    private int _width, _height;
    private Transform _element_root = null!, _effect_root = null!, _ground_layer_root = null!;
    private ZEraseGroundView _groundView = null!;

    public int width => _width;
    public int height => _height;
    public ZEraseGroundView groundView => _groundView;

    // Animations scale these objects and may be stopped halfway, so the scale is reset on access.
    public Transform elementRoot => Unscaled(_element_root);
    public Transform effectRoot => Unscaled(_effect_root);

    public void Init(ZEraseMapData mapData)
    {
        _groundView.Init(mapData);
        InitRoot(mapData.width, mapData.height);
    }

    public void InitRoot(int w, int h)
    {
        (_width, _height) = (w, h);
        var corner = new Vector3(-w * HalfCell, -h * HalfCell, 0);
        _element_root.LocalPosition = _effect_root.LocalPosition = _ground_layer_root.LocalPosition = corner;
    }

    /// <summary>Creates the views of all elements of the page and the markers of its cells.</summary>
    public void FullFillMap(ZEraseMap eraseMap)
    {
        ForEachElement(eraseMap, element => CreateElement(element));
        foreach (var (co, index) in eraseMap.creator.genPositions)
            if (eraseMap.creator.creators[index] is CreatorNormal { creatorType: CreatorType.Special } creator)
                _groundView.AddSpecialGenPos(co, creator);
        foreach (var (exit, entrance) in eraseMap.wormHoleConnect)
        {
            _groundView.AddWormHole(entrance, true);
            _groundView.AddWormHole(exit, false);
        }
    }

    /// <summary>Creates the views of all elements again.</summary>
    public void ReFillElements(ZEraseMap eraseMap)
    {
        ReleaseAllElement();
        ForEachElement(eraseMap, element =>
        {
            element.view = null;
            CreateElement(element);
        });
    }

    /// <summary>Returns the element's view and creates it if necessary; null for elements that are never displayed.</summary>
    public ZEraseElementView? CreateElement(ZEraseElement? element)
    {
        if (element == null) return null;
        if (element.view != null) return element.view;
        // Elements without a template only fill the other cells of a large element.
        if (element.template == "") return null;

        var view = ZEraseElementPool.Instance.GetElement(element.template, elementRoot);
        view.InitElement(element);
        view.SceneObject.Name = element.name.ToString();
        view.SetPosition(element.coordinate);
        PlayBornAnim(element, view);
        view.SetGroundLayer(GroundLayerOf(element));
        element.view = view;
        element.SetMask(ZEraseManager.Instance.IsGuidElement(element.coordinate));
        return view;
    }

    public void PlayBornAnim(ZEraseElement element, ZEraseElementView view)
    {
        if (element.name is >= ZElementName.SAFEBOX_0 and <= ZElementName.SAFEBOX_3) view.GetComponent<ClipPlayer>()?.Play("RainbowCake_Click");
    }

    public void ReleaseAllElement()
    {
        foreach (var view in elementRoot.GetComponentsInChildren<ZEraseElementView>()) view.Release(true);
    }

    public void SetGroundViewAlpha(float alpha)
    {
        foreach (var mesh in GetComponentsInChildren<ZEraseGroundMesh>()) mesh.SetAlpha(alpha);
        foreach (var view in _groundView.GetComponentsInChildren<ZEraseBaseView>()) view.SetAlpha(alpha);
    }

    public void FadeGround(float from, float to, float seconds, Action? callback)
    {
        SetGroundViewAlpha(from);
        var fade = Tweens.Between(from, to, seconds, SetGroundViewAlpha).WithEase(Ease.Linear).WithLink(SceneObject);
        if (callback != null) fade.OnComplete(callback);
    }

    public void ShakeBoard() => ShakeBoard("MAP_MOVE");

    public void ShakeBoard(string animName) => LoadUtil.PlayAnimation(SceneObject, animName);

    protected void OnCreated()
    {
        _groundView = GetComponentInChildren<ZEraseGroundView>(includeInactive: true)!;
        _element_root = MakeRoot("elementRoot");
        _effect_root = MakeRoot("effectRoot");
        _ground_layer_root = MakeRoot("groundLayerRoot");
    }

    private Transform MakeRoot(string name)
    {
        var root = new SceneObject(name) { Layer = ZEraseDefine.M3_Layer }.Transform;
        root.SetParent(Transform, keepWorldPlacement: false);
        return root;
    }

    private static Transform Unscaled(Transform root)
    {
        if (root.LocalScale != Vector3.One) root.LocalScale = Vector3.One;
        return root;
    }

    private ZEraseSpliceElementLayer? GroundLayerOf(ZEraseElement element)
    {
        string name = element.GetGroundLayerName();
        if (string.IsNullOrEmpty(name)) return null;
        if (_elementGroundLayer.TryGetValue(name, out var layer)) return layer;
        layer = ZEraseElementPool.Instance.GetElementGroundLayer(element.groundLayer, _ground_layer_root);
        if (layer != null) layer.Init(_width, _height, element.layer);
        return _elementGroundLayer[name] = layer;
    }

    private static void ForEachElement(ZEraseMap eraseMap, Action<ZEraseElement> action)
    {
        foreach (var layer in ZElementLayerSort.AllLayerList)
            for (int x = 0; x < eraseMap.width; x++)
                for (int y = 0; y < eraseMap.height; y++)
                    if (eraseMap.GetElement(new ZCoordinate(x, y), layer, ZCellShape.CENTER) is { } element)
                        action(element);
    }
}
