/*
 * Keeps all models in one list that _liveCount divides: the slots below it are in use, the others
 * are idle. AddLive and RecycleTemplate move a model across that border by swapping it with the
 * model next to the border, so neither searches or shifts the list. This relies on each id being
 * equal to the model's slot.
 */
using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Keeps track of sprite models. The models in use occupy the first slots. The pool neither creates nor draws models.</summary>
public class MapModelPool(SceneObject poolRoot) : IBatchRenderContext, IDisposable
{
    private readonly SceneObject _poolRoot = poolRoot;
    private readonly List<MapModelPoolObject> _poolObjList = new(300);
    private int _liveCount;

    public bool active => true;
    public bool supportGPUInstance => false;

    public void OnGPUInstanceRender() => throw new NotImplementedException("Sprite models are not drawn as instances.");

    public void OnNormalRender()
    {
    }

    public bool CanGetTemplateFromPool(string path) => false;
    public MapModelPoolObject? GetTemplateFromPool(string path, int layer, Transform? parent) => null;

    /// <summary>Adds a model that is in use.</summary>
    public void AddLive(MapModelPoolObject poolObject)
    {
        // SwapSlots finds the slots by id, so the id must be set first. With 3 models, 1 of them
        // in use, the new one gets slot 3 and then trades places with the idle model in slot 1.
        poolObject.id = _poolObjList.Count;
        _poolObjList.Add(poolObject);
        SwapSlots(poolObject, _poolObjList[_liveCount++]);
    }

    public void RecycleTemplate(MapModelPoolObject? poolObject)
    {
        if (poolObject == null) return;
        poolObject.containerTrans.SetParent(_poolRoot.Transform);
        poolObject.container.SetActive(false);
        // The count drops before the swap, so that it indexes the last model in use: with 3 in
        // use, the model in slot 0 trades places with slot 2.
        if (_liveCount < 2) _liveCount = 0;
        else SwapSlots(poolObject, _poolObjList[--_liveCount]);
        poolObject.renderer.Color = Color.White;
        poolObject.renderer.SharedMaterial = null;
        poolObject.renderer.Sprite = null;
    }

    public void Dispose()
    {
        _liveCount = 0;
        foreach (var poolObject in _poolObjList) poolObject.renderer.Sprite = null;
        _poolObjList.Clear();
    }

    private void SwapSlots(MapModelPoolObject first, MapModelPoolObject second)
    {
        (first.id, second.id) = (second.id, first.id);
        (_poolObjList[first.id], _poolObjList[second.id]) = (first, second);
    }
}
