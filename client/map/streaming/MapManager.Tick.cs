using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

// What happens each frame. It runs for thousands of entities while the camera moves, and allocates nothing.
public partial class MapManager
{
    public void Update()
    {
        MapScheduler.instance.Notify();
        if (QuadtreeManager.instance.Update()) _needUpdate = true;
        UpdateViewportImpl();
        Reinitialised();
        UpdateEntities();
        if (!needUpdateTree) return;
        needUpdateTree = false;
        var mountains = GetCollction(MapObjectDisplayType.MOUNTAIN);
        mountains.visible = false;
        mountains.visible = true;
    }

    /// <summary>Shows the records that wait, as far as the frame's budget goes.</summary>
    public void Reinitialised()
    {
        long start = RealTimer.elapsedMilliseconds;
        int made = 0;
        while (made < FrameUpdateNumber && _visibilities.HasMore() && RealTimer.elapsedMilliseconds - start < FrameUpdateTime)
            if (Reinitialised(_visibilities.GetNext(), _distance, _lod)) made++;
    }

    /// <summary>Shows one record. True if it had no entity yet and has one now.</summary>
    public bool Reinitialised(MapDisplayData display, float distance, int lod)
    {
        var collection = GetCollction((MapObjectDisplayType)display.type);
        if (collection.Get(display.signature) is { } shown)
        {
            shown.SetVisibleToCamera(true, distance, lod);
            return false;
        }
        if (!_pools.TryGetValue(display.type, out var pool)) return false;
        var entity = pool.Get();
        entity.Reinitialize(display);
        entity.UpdateCameraDistance(distance, lod);
        entity.UpdateLod(lod, lod);
        collection.Add(entity);
        return true;
    }

    public void UpdateEntities()
    {
        for (var node = _updates.First; node != null; node = node.Next)
            if (node.Value.isUpdating) node.Value.OnUpdate();
        foreach (var entity in _unrequests)
            if (!entity.isUpdating && entity.UpdateListNode.List == _updates) _updates.Remove(entity.UpdateListNode);
        _unrequests.Clear();
    }

    private void UpdateViewportImpl()
    {
        if (!_needUpdate || _lastUpdateFrame == Time.FrameCount) return;
        MapContents.instance.UpdateViewport(_viewport, _distance, _lod);
        if (!MapContents.instance.QueryDisplayData(_bounds, _lod, _visibilities)) return;
        (_needUpdate, _lastUpdateFrame) = (false, Time.FrameCount);
        try
        {
            for (int i = 0; i < _collections.Count; i++)
                _collections.GetAt(i).Value.UpdateViewport(_distance, _lod, _visibilities, _outsides);
            lock (_removes) RecycleLeavers();
        }
        finally
        {
            // After a script's fault too: the next pass would else recycle these a second time.
            _outsides.Clear();
        }
    }

    private void RecycleLeavers()
    {
        foreach (var entity in _outsides)
        {
            if (_removes.Contains(entity.identity, entity.type)) continue;
            Remove(entity);
            Recycle(entity);
        }
        foreach (var display in _removes.objects)
            if (_collections.TryGetValue(display.type, out var collection) && collection.Remove(display.signature, out var entity))
                Recycle(entity);
        _removes.Clear();
    }
}
