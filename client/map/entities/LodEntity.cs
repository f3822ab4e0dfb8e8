/*
 * Runs the life cycle of a part's scene object and components. Reinitialize stores the display
 * record, which Appear and the refresh methods hand to the components through Show. Show assigns
 * the data, asks canShow, and then either hides the component or initializes it if necessary and
 * shows it. The initialized flag links these steps: Show sets it, camera updates depend on it, and
 * recycling clears it. Recycling the part keeps its components in the list, so that the part can
 * be reinitialized with another record.
 */
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>The part of an entity for a range of camera levels: a scene object and at most one component of each type.</summary>
public class LodEntity
{
    /// <summary>Sets the position and the scale of a part when the camera moves.</summary>
    public interface ITransformer
    {
        void OnReinitialize(Transform transform);
        void OnUpdate(Transform transform, float distance, int lod);
        void OnRecycle(Transform transform);
    }

    protected MapDisplayData? _displayData;
    protected float _curDistance;
    protected int _curLod;

    // The list is accessed by index, since the methods of a component may add or remove other components.
    private readonly OrderedDictionary<byte, IMapEntityComponent> _components = [];
    private readonly ITransformer? _transformer;
    private bool _visible;

    public LodEntity(int minLevel, int maxLevel, ITransformer? transformer = null)
    {
        _transformer = transformer;
        gameObject = SceneObjectPool.instance.Get();
        // Matches the initial value of _visible. The setter of visible ignores equal values, so it
        // would not correct a difference.
        gameObject.SetActive(false);
        SetLevel(minLevel, maxLevel);
    }

    public MapEntity? parent { get; set; }
    public int minimumLevel { get; private set; }
    public int maximumLevel { get; private set; }
    public SceneObject gameObject { get; }

    public bool visible
    {
        get => _visible;
        set
        {
            if (value != _visible) gameObject.SetActive(_visible = value);
        }
    }

    public void SetLevel(int minLevel, int maxLevel)
    {
        (minimumLevel, maximumLevel) = (minLevel, maxLevel);
        if (PlatformManager.IsEditor) gameObject.Name = $"LodEntity[{minLevel}][{maxLevel}]";
    }

    /// <summary>Adds a component. It is ignored if there is already one of the same type.</summary>
    public void AddComponent(IMapEntityComponent component)
    {
        // A rejected duplicate gets no OnAdd call and does not replace the component that is
        // already stored.
        if (_components.TryAdd(component.type, component)) component.OnAdd(this);
    }

    public IMapEntityComponent? GetComponent(byte type) => _components.TryGetValue(type, out var component) ? component : null;

    public void Reinitialize(MapDisplayData display)
    {
        _displayData = display;
        OnReinitialize(display);
        _transformer?.OnReinitialize(gameObject.Transform);
    }

    public void Recycle()
    {
        OnRecycle();
        RecycleAllComponent(false);
        // Set directly instead of through Disppear, so the components get OnRecycle without a
        // preceding OnDisappear and must undo their display there.
        visible = false;
        _transformer?.OnRecycle(gameObject.Transform);
    }

    public void UpdateCameraDistance(float distance, int lod)
    {
        (_curDistance, _curLod) = (distance, lod);
        _transformer?.OnUpdate(gameObject.Transform, distance, lod);
        OnUpdateCameraDistance(distance, lod);
        // A component that was not shown since its last recycling is skipped, since its
        // OnReinitialize has not run yet.
        for (int i = 0; i < _components.Count; i++)
            if (At(i) is { initialized: true } component) component.OnUpdateCameraDistance(this, distance, lod);
    }

    public void Appear(int lod, float distance)
    {
        if (visible) return;
        visible = true;
        // No camera values are passed, so a component that is initialized here gets its first
        // distance from the next UpdateCameraDistance or from a later refresh that initializes it
        // again.
        for (int i = 0; i < _components.Count; i++)
            if (At(i) is { refreshOnEntityAppear: true } component) Show(component, _displayData, null);
        OnAppear(lod, distance);
    }

    public void Disppear()
    {
        if (!visible) return;
        visible = false;
        for (int i = 0; i < _components.Count; i++) At(i).OnDisappear();
        OnDisppear();
    }

    /// <summary>Shows or hides all components again, with the given data or, if it is null, with the display record.</summary>
    public void RefreshAllComponent(float viewDistance, int lod, object? customData = null)
    {
        for (int i = 0; i < _components.Count; i++) Show(At(i), customData ?? _displayData, (viewDistance, lod));
    }

    /// <summary>
    /// The part's visibility is not checked: a component can be initialized and get OnAppear while
    /// the part's object is still inactive.
    /// </summary>
    public void RefreshComponent(byte type, float viewDistance, int lod, object? customData = null)
    {
        if (GetComponent(type) is { } component) Show(component, customData ?? _displayData, (viewDistance, lod));
    }

    public void RecycleComponent(byte type, bool remove)
    {
        if (GetComponent(type) is not { } component) return;
        // Recycled before the removal, because a component outside the list is no longer reached
        // by Recycle and would keep its view.
        Recycle(component);
        if (remove) _components.Remove(type);
    }

    public void RecycleAllComponent(bool remove)
    {
        for (int i = 0; i < _components.Count; i++) Recycle(At(i));
        if (remove) _components.Clear();
    }

    protected virtual void OnReinitialize(MapDisplayData display) { }
    protected virtual void OnRecycle() { }
    protected virtual void OnUpdateCameraDistance(float distance, int lod) { }
    protected virtual void OnAppear(int lod, float distance) { }
    protected virtual void OnDisppear() { }

    private IMapEntityComponent At(int index) => _components.GetAt(index).Value;

    private void Show(IMapEntityComponent component, object? data, (float Distance, int Lod)? camera)
    {
        // Must come before canShow, which can depend on the data, as in
        // CommonEntityGuideComponent.
        component.data = data;
        if (!component.canShow)
        {
            // This can reach a component that was never initialized, so OnDisappear must work
            // without a view.
            component.OnDisappear();
            return;
        }
        // Runs once per recycling. A second refresh with new data only assigns the data and calls
        // OnAppear, so a new view path in it loads no other view.
        if (!component.initialized)
        {
            component.OnReinitialize(this);
            if (camera is (float distance, int lod)) component.OnUpdateCameraDistance(this, distance, lod);
            component.initialized = true;
        }
        component.OnAppear();
    }

    private void Recycle(IMapEntityComponent component)
    {
        component.OnRecycle(this);
        // Lets the next Show call OnReinitialize again, and stops camera updates until then.
        component.initialized = false;
    }
}
