using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Displays a display record on the map. When the record is no longer visible, the entity returns to its pool.</summary>
public class MapEntity
{
    public enum CameraState { None, Visible, Disvisible, LodUpdated }

    /// <summary>The last camera level that was applied; -1 for none.</summary>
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

    /// <summary>The signature of the displayed record.</summary>
    public long identity { get; set; }

    /// <summary>The kind of the object, as in <see cref="MapObjectDisplayType"/>.</summary>
    public int type { get; set; }

    public SceneObject gameObject { get; }
    public Transform transform { get; }
    public RectInt bounds { get; set; }

    /// <summary>Whether the entity is recycled when it is outside the view.</summary>
    public bool isOutsideRecyclable { get; set; } = true;

    public bool isUpdating { get; set; }
    public int SortOrder { get; set; }
    public string name { get => gameObject.Name; set => gameObject.Name = value; }
    public Vector3 scale { get => transform.LocalScale; set => transform.LocalScale = value; }
    public bool active { get => gameObject.ActiveSelf; set => gameObject.SetActive(value && forceActive); }

    /// <summary>
    /// Whether the entity may be active. If not, it stays hidden regardless of <see cref="active"/>. A change to true also activates
    /// the entity.
    /// </summary>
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

    /// <summary>
    /// The entity's node in the manager's list of entities that are updated every frame. An entity can only be in the list once.
    /// </summary>
    internal LinkedListNode<MapEntity> UpdateListNode { get; }

    public void Reinitialize(MapDisplayData display)
    {
        bounds = display.bound;
        identity = display.signature;
        type = display.type;
        _cameraState = CameraState.None;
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
        // An entity that is not recycled outside the view accepts one change of the level there, and no further ones until it is
        // visible again.
        if (!isOutsideRecyclable)
        {
            if (_cameraState == CameraState.LodUpdated) return;
            if (_cameraState == CameraState.Disvisible) _cameraState = CameraState.LodUpdated;
        }
        if (lod == _lastLod) return;
        OnUpdateLod(lastLod, lod);
        _lastLod = lod;
    }

    /// <summary>Notifies an entity that is not recycled outside the view whether it is visible.</summary>
    public void SetVisibleToCamera(bool visible, float distance, int lod)
    {
        if (isOutsideRecyclable) return;
        bool returns = visible && _cameraState != CameraState.Visible;
        _cameraState = visible ? CameraState.Visible : CameraState.Disvisible;
        if (returns && lod != _lastLod) UpdateCameraDistance(distance, lod);
    }

    /// <summary>Requests that <see cref="OnUpdate"/> is called every frame.</summary>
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
