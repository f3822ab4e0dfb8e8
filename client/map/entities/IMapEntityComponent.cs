namespace ZAD.Framework.Map;

/// <summary>One thing that a part of an entity shows: a picture, a bar, a bubble.</summary>
public interface IMapEntityComponent
{
    /// <summary>A <see cref="MapEntityComponentType"/>: the component's key in its part.</summary>
    byte type { get; }

    object? data { get; set; }
    bool canShow { get; }

    /// <summary>False: the component is shown only when it is refreshed, not whenever its part appears.</summary>
    bool refreshOnEntityAppear { get; }

    /// <summary>Set by the part, from the first showing until the component is recycled.</summary>
    bool initialized { get; set; }

    void OnAdd(LodEntity part);
    void OnReinitialize(LodEntity part);
    void OnRecycle(LodEntity part);
    void OnUpdateCameraDistance(LodEntity part, float distance, int lod);
    void OnAppear();
    void OnDisappear();
}
