using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using game.FrameAnim;

namespace ZMatch3;

/// <summary>Pools unused element views and effects. The pool is kept between battles.</summary>
public partial class ZEraseElementPool : ZSingleton.Singleton<ZEraseElementPool>
{
    public const string FX_PATH = "Match3/Effects/FX/";
    public const string FrameAnim_PATH = "Match3/FrameAnim/";
    public const ushort ElementPoolCapacity = 200;
    public const ushort FxPoolCapacity = 360;
    public const ushort FrameWindAnimPoolCapacity = 30;
    public const ushort FrameAnimPoolCapacity = 100;
    private const string ElementPath = "Match3/Templates/Element/";
    private const string LayerPath = "Match3/Templates/Layer/";

    /// <summary>The position of unused objects, outside the view of every camera.</summary>
    private static readonly Vector3 _parkingPlace = new(9999, 9999, 9999);

    private readonly LRUPool<string, ZEraseElementView> _elementCache;
    private readonly LRUPool<string, ZGameFx> _fxCache;
    private readonly LRUPool<string, WindAnimPlayer> _frameWindAnimCache;
    private readonly LRUPool<string, FrameAnimation> _frameAnimCache;

    public ZEraseElementPool()
    {
        _elementCache = new(ElementPoolCapacity, MakeElement, ParkElement, null, Discard, MakeLater(MakeElement), "ElementCache");
        _fxCache = new(FxPoolCapacity, MakeFx, ParkFx, null, Discard, MakeLater(MakeFx), "FxCache");
        _frameWindAnimCache = new(FrameWindAnimPoolCapacity, Make<WindAnimPlayer>, Park, null, Discard, MakeLater(Make<WindAnimPlayer>), "FrameWindAnimCache");
        _frameAnimCache = new(FrameAnimPoolCapacity, Make<FrameAnimation>, ParkFrameAnim, null, Discard, MakeLater(Make<FrameAnimation>), "FrameAnimCache");
    }

    public ZEraseElementView GetElement(string templateName, Transform parent) => Ready(_elementCache.Pop(templateName), parent)!;

    public void PutElement(ZEraseElementView view, string templateName) => _elementCache.Push(templateName, view);

    /// <summary>Returns an effect that is not playing, or null if there is no effect of this name.</summary>
    /// <param name="reGet">True to create a new effect even if the pool has an unused one.</param>
    public ZGameFx? GetFx(string templateName, Transform parent, bool reGet = false) =>
        Ready(reGet ? MakeFx(templateName) : _fxCache.Pop(templateName), parent);

    public void PutFx(string fxName, ZGameFx? fxObj) => _fxCache.Push(fxName, fxObj);

    public WindAnimPlayer? GetFrameWindAnimTemplate(string templateName, Transform parent) => Ready(_frameWindAnimCache.Pop(templateName), parent);

    public void PutFrameWindAnimTemplate(string templateName, WindAnimPlayer? playerObj) => _frameWindAnimCache.Push(templateName, playerObj);

    /// <summary>Passes a frame animation to the callback, which must start it. The animation returns to the pool when it ends.</summary>
    public void GetFrameAnimTemplate(string templateName, Transform parent, Action? completeEvent, Action<FrameAnimation>? finishEvent,
        Action<FrameAnimation>? loadSuccessAction, Action? loadFailAction = null, float duration = 0)
    {
        var anim = Ready(_frameAnimCache.Pop(templateName), parent);
        if (anim == null)
        {
            loadFailAction?.Invoke();
            return;
        }
        anim.CompleteEvent = completeEvent;
        anim.FinishEvent = () =>
        {
            finishEvent?.Invoke(anim);
            PutFrameAnimTemplate(templateName, anim);
        };
        anim.Init(duration);
        loadSuccessAction?.Invoke(anim);
    }

    public void PutFrameAnimTemplate(string templateName, FrameAnimation? playerObj) => _frameAnimCache.Push(templateName, playerObj, checkRepeat: true);

    /// <summary>Creates the shared ground of the elements of one kind. It is not pooled.</summary>
    public ZEraseSpliceElementLayer? GetElementGroundLayer(string templateName, Transform parent)
    {
        var layer = ZResourceManager.Instance.CreateSync<SceneObject>(LayerPath + templateName, true);
        if (layer == null) return null;
        layer.Transform.SetParent(parent, keepWorldPlacement: false);
        layer.Transform.LocalScale = Vector3.One;
        layer.Transform.LocalPosition = Vector3.Zero;
        return layer.GetComponent<ZEraseSpliceElementLayer>();
    }

    /// <summary>Destroys the surplus objects that need not be kept for the next battle.</summary>
    public void WeedOut()
    {
        _elementCache.WeedOut();
        _fxCache.WeedOut();
        _frameWindAnimCache.WeedOut();
        _frameAnimCache.WeedOut();
    }

    public void Clear()
    {
        _elementCache.Clear();
        _fxCache.Clear();
        _frameWindAnimCache.Clear();
        _frameAnimCache.Clear();
    }

    public void PrintPoolStat()
    {
        _elementCache.PrintPoolStat();
        _fxCache.PrintPoolStat();
        _frameWindAnimCache.PrintPoolStat();
        _frameAnimCache.PrintPoolStat();
    }

    /// <summary>Elements without a template of their own use the template of plain pieces, which shows only a picture.</summary>
    private static ZEraseElementView MakeElement(string name)
    {
        var view = ZResourceManager.Instance.CreateSync<SceneObject>(ElementPath + name, true)?.GetComponent<ZEraseElementView>();
        return view != null ? view : ZResourceManager.Instance.CreateSync<SceneObject>(ElementPath + "Plain", true)!.GetComponent<ZEraseElementView>()!;
    }

    private static ZGameFx? MakeFx(string name) => ZResourceManager.Instance.CreateSync<SceneObject>(FX_PATH + name, true)?.AddComponent<ZGameFx>();

    private static T? Make<T>(string name) where T : Component =>
        ZResourceManager.Instance.CreateSync<SceneObject>(FrameAnim_PATH + name, true)?.GetComponent<T>();

    private static T? Ready<T>(T? taken, Transform parent) where T : Component
    {
        if (taken == null) return null;
        var place = taken.Transform;
        place.SetParent(parent, keepWorldPlacement: false);
        taken.SceneObject.SetActive(true);
        place.LocalPosition = Vector3.Zero;
        place.LocalRotation = Quaternion.Identity;
        place.LocalScale = Vector3.One;
        return taken;
    }

    private void ParkElement(ZEraseElementView view)
    {
        if (view.body != null) view.body.Reset();
        view.Reset();
        Park(view);
    }

    private void ParkFx(ZGameFx fx)
    {
        fx.StopAll();
        Park(fx);
    }

    private void ParkFrameAnim(FrameAnimation anim)
    {
        anim.FinishEvent = null;
        Park(anim);
    }

    private void Park(Component idle)
    {
        idle.SceneObject.SetActive(false);
        if (SceneObject.ActiveInHierarchy) idle.Transform.SetParent(Transform, keepWorldPlacement: false);
        idle.Transform.LocalPosition = _parkingPlace;
    }

    private static void Discard(Component idle) => idle.SceneObject.Destroy();
}
