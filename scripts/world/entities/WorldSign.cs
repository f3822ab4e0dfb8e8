using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>A name plate or a marker: a widget that follows an object of the world and has the same size at every zoom.</summary>
public sealed class WorldSign : BaseMapEntityUIComponent
{
    private readonly Action<SceneObject> _fill;
    private readonly Func<bool> _isWanted;

    /// <param name="offset">The point that the sign marks, relative to the object's foot.</param>
    /// <param name="fill">Fills in the content of the template's only child.</param>
    public WorldSign(string template, Vector3 offset, Action<SceneObject> fill, Func<bool> isWanted)
    {
        _factory = new Place(template, offset);
        _fill = fill;
        _isWanted = isWanted;
        type = MapEntityComponentType.MAP_CITY_INFO;
    }

    public override bool canShow => _isWanted();
    public override bool refreshOnEntityAppear => true;

    public override void OnCreateComponentContex(object? data) { }
    public override Transform? GetViewParent() => HUDRoot.mapUIScaleRoot!.Transform;
    public override BaseScriptView? CreateView(SceneObject viewObject) => null;

    public override void RefreshView(object? viewData)
    {
        // The sign is shown even while the object's foot is outside the screen, so that it moves into view together with the
        // object.
        var follower = viewObject!.GetComponent<UIFollowTarget>()!;
        follower.disableIfInvisible = false;
        follower.updatePositionInvisible = true;
        _fill(viewObject.Transform.GetChild(0).SceneObject);
    }

    private sealed class Place(string template, Vector3 offset) : IUIContextFactory
    {
        private readonly UIComponentContext _context = new() { viewPath = template, offset = offset, inCity = false };

        public UIComponentContext? GetContext(object? data) => _context;
        public void Clear() { }
    }
}
