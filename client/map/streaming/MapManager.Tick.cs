using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

// The update in every frame. It handles thousands of entities while the camera moves, and must not allocate memory.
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

    /// <summary>Displays waiting records until the time or the number of entities for this frame is used up.</summary>
    public void Reinitialised()
    {
        long start = RealTimer.elapsedMilliseconds;
        int made = 0;
        while (made < FrameUpdateNumber && _visibilities.HasMore() && RealTimer.elapsedMilliseconds - start < FrameUpdateTime)
            if (Reinitialised(_visibilities.GetNext(), _distance, _lod)) made++;
    }

    /// <summary>Displays a record. Returns true if an entity was created for it.</summary>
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
        TakeRemovals();
        if (!MapContents.instance.QueryDisplayData(_bounds, _lod, _visibilities)) return;
        (_needUpdate, _lastUpdateFrame) = (false, Time.FrameCount);
        try
        {
            for (int i = 0; i < _collections.Count; i++)
                _collections.GetAt(i).Value.UpdateViewport(_distance, _lod, _visibilities, _outsides);
            RecycleLeavers();
        }
        finally
        {
            // The list must also be cleared after an exception in a script. Otherwise the next update would recycle these entities
            // again.
            _outsides.Clear();
        }
    }

    // An element that is removed after the query still gets an entity from its result, so its removal must wait for the next update.
    private void TakeRemovals()
    {
        lock (_removes)
        {
            foreach (var display in _removes.objects) _leavers.Add(display);
            _removes.Clear();
        }
    }

    private void RecycleLeavers()
    {
        foreach (var entity in _outsides)
        {
            if (_leavers.Contains(entity.identity, entity.type)) continue;
            Remove(entity);
            Recycle(entity);
        }
        foreach (var display in _leavers.objects)
            if (_collections.TryGetValue(display.type, out var collection) && collection.Remove(display.signature, out var entity))
                Recycle(entity);
        _leavers.Clear();
    }
}
