/*
 * AddNewLoadRequest asks the pool for a template and may show a placeholder meanwhile;
 * OnResourceCompleted then puts the loaded instance in its place. Both go through Show, which
 * gives back what was shown before, finds the model and its renderer, records their authored
 * values and applies the current context. UnloadObjects withdraws the requests and gives back the
 * shown object, for a changed template or a recycled entity. CurrentSceneObject, renderTrans,
 * renderer and _authored belong together and must describe the same instance.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

namespace Cinderhold;

// Loads the template and restores it before it is returned to its pool.
public partial class BuildingSpriteComponent
{
    // The tickets of the pending requests, by asset path.
    private readonly Dictionary<string, uint> _loadCallBacks = [];
    /// <summary>
    /// Selects the way back in GiveBackShown: a placeholder is unloaded through ResourceFacade,
    /// while a template goes to the pool.
    /// </summary>
    private bool _isPlaceholder;
    private Authored _authored;

    /// <summary>Requests a template, and shows a placeholder if the template is not loaded yet.</summary>
    public void AddNewLoadRequest(string assetPath)
    {
        if (_loadCallBacks.ContainsKey(assetPath)) return;
        var manager = InstantiatedObjectManager.instance;
        // The placeholder comes before the request, because a request that completes at once would
        // otherwise have its template replaced by the placeholder.
        if (!manager.Holds(assetPath) && !assetPath.Contains("build_feijileida")) ReLoadCachedBuilding();
        uint ticket = manager.Get(assetPath, OnResourceCompleted, InstantiatedCachedType.Always, true);
        // An invalid ticket is not stored, since there is nothing to withdraw later and the path
        // can be requested again.
        if (ticket != InstantiatedObjectManager.INVAILD_TICKET) _loadCallBacks.Add(assetPath, ticket);
    }

    private void ReLoadCachedBuilding()
    {
        if (PlaceholderOf(_landVo?.assetPath ?? _bldSpriteContext?.templateName ?? "") is not { } name) return;
        var placeholder = ResourceFacade.instance.LoadTemplate(SingleSpriteCtxFactory.BuildingFolder + name, false);
        if (placeholder != null) Show(placeholder, isPlaceholder: true);
    }

    /// <summary>
    /// Chooses by the size of the building with this model: size 3 gives "build_nongtian_old". An
    /// unknown model or another size gets a placeholder only if its name contains "_busy". Null
    /// means that none is shown.
    /// </summary>
    private static string? PlaceholderOf(string model)
    {
        if (model.Contains("_old")) return null;
        return BuildingMeta.array.Find(building => building.model == model)?.size switch
        {
            7 => "build_shizhongxin_01",
            4 => "build_tingjiping_old",
            3 => "build_nongtian_old",
            _ => model.Contains("_busy") ? "build_tingjiping_old" : null,
        };
    }

    private void OnResourceCompleted(SceneObject? instance)
    {
        // Without an instance, whatever is shown now stays in view.
        if (instance == null) return;
        // Withdraws the other pending requests too, so that an earlier one cannot replace this
        // template when it completes late.
        WithdrawRequests();
        Show(instance, isPlaceholder: false);
    }

    private void Show(SceneObject instance, bool isPlaceholder)
    {
        // Must run before the fields are overwritten, since it still needs the previous instance,
        // its renderer and its authored values.
        GiveBackShown();
        (CurrentSceneObject, _isPlaceholder) = (instance, isPlaceholder);
        renderTrans = instance.Transform.Find(Model);
        renderer = renderTrans?.GetComponent<SpriteRenderer>();
        // Records the values before the steps below change the position, the rotation, the scale
        // and the material. CheckInitPos also reads them to place a city hall inside the city.
        _authored = new Authored(instance.Transform, renderTrans, renderer);
        instance.SetActive(_isVisible);
        instance.Transform.SetParent(_parent, keepWorldPlacement: false);
        CommonUtil.ResetTransform(instance.Transform);
        if (_bldSpriteContext is { } context) RefreshSprite(context.spriteName, context.fallBackPath, context.addOutLine);
        // A size of 0 means that none was set yet. The setter is used because it scales a
        // foundation, which needs the new renderer.
        if (_size > 0) size = _size;
        CheckInitPos();
        MapManager.instance.SetNeedUpdateTree(true);
    }

    private void UnloadObjects()
    {
        WithdrawRequests();
        GiveBackShown();
    }

    private void WithdrawRequests()
    {
        foreach (uint ticket in _loadCallBacks.Values) InstantiatedObjectManager.instance.Unreqest(ticket);
        _loadCallBacks.Clear();
    }

    private void GiveBackShown()
    {
        DestroyFogCopy();
        if (CurrentSceneObject != null)
        {
            // A running shake would go on moving the model after it was given back.
            StopShake();
            // The level marker belongs to another component and must not be returned together with the template.
            var follow = CurrentSceneObject.Transform.Find(UpgradeFollow);
            while (follow is { ChildCount: > 0 }) follow.GetChild(0).SetParent(_parent);

            if (_isPlaceholder) ResourceFacade.instance.Unload(CurrentSceneObject);
            else
            {
                PooledViews.GiveBack(CurrentSceneObject);
                _authored.Restore(CurrentSceneObject.Transform, renderTrans, renderer);
            }
        }

        // The other methods take null here as nothing being shown and skip their work.
        CurrentSceneObject = null;
        renderTrans = null;
        renderer = null;
    }

    /// <summary>
    /// The values of the template that the component changes. They are restored, since the instances are pooled and used by other
    /// plots.
    /// </summary>
    private readonly struct Authored(Transform root, Transform? model, SpriteRenderer? sprite)
    {
        /// <summary>
        /// The defaults for a missing model are never applied, since Restore skips a model or a
        /// sprite that is null.
        /// </summary>
        public readonly Vector3 RootPosition = root.LocalPosition, Position = model?.LocalPosition ?? default;
        public readonly Material? Material = sprite?.SharedMaterial;

        private readonly Quaternion _rotation = model?.LocalRotation ?? default;
        private readonly Vector3 _scale = model?.LocalScale ?? default;
        private readonly int _sortingOrder = sprite?.SortingOrder ?? 0;

        public void Restore(Transform root, Transform? model, SpriteRenderer? sprite)
        {
            root.LocalPosition = RootPosition;
            if (model != null)
            {
                model.LocalPosition = Position;
                model.LocalRotation = _rotation;
                model.LocalScale = _scale;
            }
            if (sprite == null) return;
            (sprite.SharedMaterial, sprite.SortingOrder) = (Material, _sortingOrder);
            // Removes the tint and the glow, which live in the property block and not in the
            // material.
            sprite.SetPropertyBlock(null);
        }
    }
}
