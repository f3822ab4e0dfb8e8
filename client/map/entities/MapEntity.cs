using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Shows one display record on the map. When the record leaves the view, the entity goes back to its pool for another.</summary>
public class MapEntity
{
    public enum CameraState { None, Visible, Disvisible, LodUpdated }

    /// <summary>The camera level that was last applied; -1 is none.</summary>
    protected internal int _lastLod = -1;

    protected internal CameraState _cameraState;

    private bool forceActive = true;

    public MapEntity()
    {
        gameObject = SceneObjectPool.instance.Get();
        transform = gameObject.Transform;
        UpdateListNode = new LinkedListNode<MapEntity>(this);
        active = true;
    }

    /// <summary>The signature of the record that is shown.</summary>
    public long identity { get; set; }

    /// <summary>A <see cref="MapObjectDisplayType"/>.</summary>
    public int type { get; set; }

    public SceneObject gameObject { get; }
    public Transform transform { get; }
    public RectInt bounds { get; set; }

    /// <summary>False keeps the entity alive while it is out of view.</summary>
    public bool isOutsideRecyclable { get; set; } = true;

    public bool isUpdating { get; set; }
    public int SortOrder { get; set; }
    public string name { get => gameObject.Name; set => gameObject.Name = value; }
    public Vector3 scale { get => transform.LocalScale; set => transform.LocalScale = value; }
    public bool active { get => gameObject.ActiveSelf; set => gameObject.SetActive(value && forceActive); }

    /// <summary>While this is false the entity stays hidden, whatever <see cref="active"/> is set to.</summary>
    public bool ForceActive
    {
        get => forceActive;
        set
        {
            if (value != forceActive) active = forceActive = value;
        }
    }

    public virtual Vector3 position
    {
        get => transform.LocalPosition;
        set
        {
            if (!float.IsNaN(value.X) && !float.IsNaN(value.Y) && !float.IsNaN(value.Z)) transform.LocalPosition = value;
        }
    }

    /// <summary>The entity's one place in the manager's list of those that are updated each frame.</summary>
    internal LinkedListNode<MapEntity> UpdateListNode { get; }

    public void Reinitialize(MapDisplayData display)
    {
        (bounds, identity, type, _cameraState) = (display.bound, display.signature, display.type, CameraState.None);
        OnReinitialize(display);
    }

    public void Recycle()
    {
        OnRecycle();
        UnrequestUpdate();
        position = Vector3.Zero;
        scale = Vector3.One;
        (_cameraState, _lastLod) = (CameraState.None, -1);
    }

    public void UpdateCameraDistance(float distance, int lod)
    {
        OnUpdateCameraDistance(distance, lod);
        _lastLod = lod;
    }

    public void UpdateLod(int lastLod, int lod)
    {
        // An entity that lives on out of view takes one change of level, and no more until it is seen again.
        if (!isOutsideRecyclable)
        {
            if (_cameraState == CameraState.LodUpdated) return;
            if (_cameraState == CameraState.Disvisible) _cameraState = CameraState.LodUpdated;
        }
        if (lod == _lastLod) return;
        OnUpdateLod(lastLod, lod);
        _lastLod = lod;
    }

    /// <summary>Tells an entity that is kept alive whether it is in view.</summary>
    public void SetVisibleToCamera(bool visible, float distance, int lod)
    {
        if (isOutsideRecyclable) return;
        bool returns = visible && _cameraState != CameraState.Visible;
        _cameraState = visible ? CameraState.Visible : CameraState.Disvisible;
        if (returns && lod != _lastLod) UpdateCameraDistance(distance, lod);
    }

    /// <summary>Has <see cref="OnUpdate"/> called each frame.</summary>
    public void RequestUpdate()
    {
        if (isUpdating) return;
        isUpdating = true;
        MapManager.instance.RequestUpdate(this);
    }

    public void UnrequestUpdate()
    {
        if (!isUpdating) return;
        isUpdating = false;
        MapManager.instance.UnrequestUpdate(this);
    }

    public virtual void OnCameraVisible(bool visible) => active = visible;
    public virtual void OnReinitialize(MapDisplayData display) { }
    public virtual void OnRecycle() { }
    public virtual void OnUpdateCameraDistance(float distance, int lod) { }
    public virtual void OnUpdateLod(int lastLod, int lod) { }
    public virtual void OnUpdate() { }
    public virtual void PlayAnim(int animId) { }
    public virtual IMapEntityComponent? GetComponent(byte type) => null;
    public virtual void RefreshAllComponent() { }
    public virtual void RefreshComponent(byte type, object? customData = null) { }
    public virtual void RecycleComponent(byte type, bool remove) { }
    public virtual void RecycleAllComponent(bool remove) { }
}
