namespace ZAD.Framework.Map;

/// <summary>A component of an entity's part, such as a picture, a bar or a bubble.</summary>
public interface IMapEntityComponent
{
    /// <summary>The type of the component, as in <see cref="MapEntityComponentType"/>. It is the component's key in its part.</summary>
    byte type { get; }

    object? data { get; set; }
    bool canShow { get; }

    /// <summary>Whether the component is shown whenever its part appears. If not, it is only shown when it is refreshed.</summary>
    bool refreshOnEntityAppear { get; }

    /// <summary>Whether the component was shown since it was last recycled. Set by the part.</summary>
    bool initialized { get; set; }

    void OnAdd(LodEntity part);
    void OnReinitialize(LodEntity part);
    void OnRecycle(LodEntity part);
    void OnUpdateCameraDistance(LodEntity part, float distance, int lod);
    void OnAppear();
    void OnDisappear();
}
