using System.Collections.Generic;

namespace ZAD.Framework.Map;

/// <summary>An entity with a part for each range of camera levels. Only one part is shown at a time.</summary>
public class MapLodEntity : MapEntity
{
    /// <summary>The parts, beginning with the one for the farthest level.</summary>
    protected readonly List<LodEntity> _lods = [];

    protected LodEntity? _working;
    protected int _curLod;
    protected float _curDistance;

    public void AddLod(LodEntity part)
    {
        _lods.Add(part);
        _lods.Sort(static (a, b) => b.maximumLevel.CompareTo(a.maximumLevel));
        part.gameObject.Transform.SetParent(transform, false);
        part.parent = this;
    }

    public LodEntity? GetLod(int level)
    {
        foreach (var part in _lods)
            if (level >= part.minimumLevel && level <= part.maximumLevel) return part;
        return null;
    }

    public override void OnReinitialize(MapDisplayData display)
    {
        foreach (var part in _lods) part.Reinitialize(display);
        if (_lods.Count < 2) return;
        foreach (var part in _lods) part.Disppear();
        _working = null;
    }

    public override void OnRecycle()
    {
        foreach (var part in _lods) part.Recycle();
        (_working, _lastLod) = (null, -1);
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        (_curLod, _curDistance) = (lod, distance);
        var part = GetLod(lod);
        if (part != _working)
        {
            _working?.Disppear();
            part?.Appear(lod, distance);
            _working = part;
        }
        part?.UpdateCameraDistance(distance, lod);
    }

    public override void OnUpdateLod(int lastLod, int lod)
    {
        if (lastLod < lod && !isOutsideRecyclable && GetLod(lod) == null)
        {
            _working?.Disppear();
            _working = null;
        }
        UpdateOnLodChange(lastLod, lod);
    }

    public override IMapEntityComponent? GetComponent(byte type) => _working?.GetComponent(type);
    public override void RefreshAllComponent() => _working?.RefreshAllComponent(_curDistance, _curLod);

    public override void RefreshComponent(byte type, object? customData = null) =>
        _working?.RefreshComponent(type, _curDistance, _curLod, customData);

    public override void RecycleComponent(byte type, bool remove)
    {
        foreach (var part in _lods) part.RecycleComponent(type, remove);
    }

    public override void RecycleAllComponent(bool remove)
    {
        foreach (var part in _lods) part.RecycleAllComponent(remove);
    }

    public virtual void UpdateOnLodChange(int oldLod, int newLod) { }
}
