using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>A name plate or a marker: a piece of the interface that stays with a thing of the world, as large at every zoom.</summary>
public sealed class WorldSign : BaseMapEntityUIComponent
{
    private readonly Action<SceneObject> _fill;
    private readonly Func<bool> _isWanted;

    /// <param name="offset">Where it points, from the thing's foot.</param>
    /// <param name="fill">Writes into the template's one child.</param>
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
        // It slides in from the edge of the screen with its thing, and does not wait until the thing's foot is in sight.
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
