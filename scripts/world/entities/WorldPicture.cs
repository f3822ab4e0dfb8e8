using System;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>Shows a template as a part of an entity, and hides it together with that part.</summary>
/// <param name="arrived">Called when the template's instance is loaded and has its parent.</param>
public sealed class WorldPicture(Func<string> template, Action<SceneObject>? arrived = null) : IMapEntityComponent
{
    private readonly BorrowedTemplate _shown = new(arrived);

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
