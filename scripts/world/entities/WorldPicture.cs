using System;
using ZAD.Framework.Map;

/// <summary>Shows a template in a part of an entity. The part hides it with itself.</summary>
public sealed class WorldPicture(Func<string> template) : IMapEntityComponent
{
    private readonly BorrowedTemplate _shown = new();

    public byte type => MapEntityComponentType.TEMPLATE_COMP;
    public object? data { get; set; }
    public bool canShow => true;
    public bool refreshOnEntityAppear => true;
    public bool initialized { get; set; }

    public void OnReinitialize(LodEntity part) => _shown.Borrow(template(), part.gameObject.Transform);
    public void OnRecycle(LodEntity part) => _shown.GiveBack();
    public void OnAdd(LodEntity part) { }
    public void OnUpdateCameraDistance(LodEntity part, float distance, int lod) { }
    public void OnAppear() { }
    public void OnDisappear() { }
}
