/*
 * Shares one mask object among the open popups that need it. ExecuteBeforeShow loads or wakes the
 * mask for the first popup, sorts in an entry and applies the topmost one. ExecuteAfterHide
 * removes the entry, then moves the mask to the new topmost popup or, if none is left, hides it
 * and hands it over for a delayed release. The list gives the order and the map finds the same
 * entries by popup id. The token is set while a hidden mask waits for its release.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps one dark mask directly below the topmost popup that has a mask, and passes clicks on the mask to that popup.</summary>
public class AddMaskPopupAction : BasePopupAction
{
    /// <summary>The settings of the mask that the caller of a popup can change.</summary>
    public struct MaskPopupStyle(bool clickHide, int depth)
    {
        public bool clickHide = clickHide;
        /// <summary>Added to the mask's depth, which can lift the mask above the popup's own lower panels.</summary>
        public int depth = depth;
    }

    /// <summary>The mask's settings for one popup.</summary>
    public class MaskPanelBgContext
    {
        /// <summary>
        /// Static, so entries are shared by all instances of the action.
        /// </summary>
        private static readonly Queue<MaskPanelBgContext> _pool = new();

        public IPopupView? view;
        public int depth;
        public bool clickHide = true;

        public static MaskPanelBgContext Allocate() => _pool.TryDequeue(out var used) ? used : new MaskPanelBgContext();

        public static void Release(MaskPanelBgContext entry)
        {
            // Clearing the view keeps the pool from holding on to a closed popup; the other two
            // fields return to the values of a new entry.
            entry.view = null;
            entry.depth = 0;
            entry.clickHide = true;
            _pool.Enqueue(entry);
        }
    }

    private const int Z_MASK_INCREMENT = 5;
    private const double ClickInterval = 1;

    private readonly string _maskPath = "";
    /// <summary>All popups with a mask, by depth; the last one is the topmost.</summary>
    private readonly List<MaskPanelBgContext> _depthList = [];
    private readonly Dictionary<int, MaskPanelBgContext> _depthPanelMap = [];
    private MaskContext? _context;
    private ResourceReleaseFacade.ResourceToken? _token;
    private double _lastClickTime;

    public AddMaskPopupAction() => OnClear = Dispose;

    /// <param name="maskPath">The mask's template.</param>
    public AddMaskPopupAction(uint popupMode, string maskPath) : base(popupMode) => _maskPath = maskPath;

    public virtual int ZMaskIncrement => Z_MASK_INCREMENT;
    public virtual string maskPanelName => "MaskPanel";

    /// <summary>
    /// Runs whenever a popup opens while no other masked popup is open, not just when the mask is
    /// first loaded.
    /// </summary>
    public virtual void OnMaskFirstShow()
    {
    }

    public virtual void OnMaskFinalHide()
    {
    }

    public override void ExecuteBeforeShow(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
        if (view == null || popupRoot == null) return;
        // This check must come before the entry is added, because an empty list is what marks the
        // first popup.
        if (_depthList.Count == 0) ShowMask(popupRoot);

        var entry = MaskPanelBgContext.Allocate();
        // With the increment of 5, a popup at depth 100 gets its mask at 95; an extra depth of 7
        // puts it at 102.
        entry.depth = popupParam!.popDepth + GetExtraDepth(popupParam) - ZMaskIncrement;
        (entry.view, entry.clickHide) = (view, isClickHide(popupParam));
        _depthPanelMap.Add(view.popupId, entry);
        _depthList.Add(entry);
        // The older entries are already in order, so one pass from the back is enough. A new 145
        // after 95 and 195 swaps once, giving 95, 145, 195. Equal depths are not swapped, so the
        // later popup counts as the upper one.
        for (int i = _depthList.Count - 1; i > 0; i--)
            if (_depthList[i].depth < _depthList[i - 1].depth)
                (_depthList[i], _depthList[i - 1]) = (_depthList[i - 1], _depthList[i]);
        // Without a loaded mask the entry is still recorded, so that hiding the popup finds it.
        if (_context != null) ApplyContext(_depthList[^1]);
    }

    public override void ExecuteAfterHide(Transform? popupRoot, IPopupView? view, PopupParam? popupParam)
    {
        if (view == null || !_depthPanelMap.Remove(view.popupId, out var entry)) return;
        _depthList.Remove(entry);
        MaskPanelBgContext.Release(entry);
        if (_context == null) return;
        if (_depthList.Count > 0)
        {
            ApplyContext(_depthList[^1]);
            return;
        }
        OnMaskFinalHide();
        _context.SceneObject.SetActive(false);
        Listen(null);
        // The reference to the mask is kept along with the token, so a popup that opens before the
        // release can use the same mask again.
        _token = ResourceReleaseFacade.instance.Recycle(_context, DelayReleaseTexture);
    }

    public override void Refresh(IPopupView? view, PopupParam? popupParam)
    {
        if (view != null && _context != null && _depthPanelMap.TryGetValue(view.popupId, out var entry) && _depthList[^1] == entry) ApplyContext(entry);
    }

    /// <summary>Removes all popups from the list. The mask keeps its position.</summary>
    public void Dispose()
    {
        (_token, _context) = (null, null);
        _depthList.Clear();
        _depthPanelMap.Clear();
    }

    /// <summary>
    /// Without a style for this action, clicks are on. A style decides by its own field, which is
    /// false in default(MaskPopupStyle).
    /// </summary>
    public bool isClickHide(PopupParam? popupParam) => popupParam?.GetExternalParam(mode) is not MaskPopupStyle style || style.clickHide;
    public int GetExtraDepth(PopupParam? popupParam) => popupParam?.GetExternalParam(mode) is MaskPopupStyle style ? style.depth : 0;

    /// <summary>Moves the mask under a popup.</summary>
    public void ApplyContext(MaskPanelBgContext entry)
    {
        ((Panel)_context!.rect!).depth = entry.depth;
        _context.view = entry.view;
        _context.syncZView = entry.view?.gameObject is { IsDestroyed: false } root ? root.Transform : null;
        _context.Follow();
        Listen(entry.clickHide ? OnMaskClick : null);
    }

    public void OnMaskClick(SceneObject clicked)
    {
        // The click area is a child of the mask object, so the parent's context tells which popup
        // the mask serves now. Clicks ignored here do not restart the interval.
        if (clicked.Transform.Parent?.GetComponent<MaskContext>()?.view is not { maskInteractive: true, onMaskClick: { } onMaskClick }) return;
        // The time is shared by all popups, so a double click cannot close one popup and then the
        // next below it. After an accepted click at 10.0, one at 10.4 is dropped and one at 11.0
        // passes.
        if (Time.SinceStartup - _lastClickTime < ClickInterval) return;
        _lastClickTime = Time.SinceStartup;
        onMaskClick();
    }

    /// <summary>Called when no popup has used the mask for a while.</summary>
    public void DelayReleaseTexture(IResourceUnit unit, ResourceReleaseFacade.ResourceToken token)
    {
        if (unit is MaskContext { IsDestroyed: false } mask) ResourceFacade.instance.Unload(mask.SceneObject);
        // After a call to Dispose, the field may refer to another mask.
        if (ReferenceEquals(unit, _context)) (_context, _token) = (null, null);
    }

    private void ShowMask(Transform popupRoot)
    {
        if (_token != null && _context != null)
        {
            // The mask must be taken back from the release queue before it is shown, or it could
            // be unloaded while in use.
            ResourceReleaseFacade.instance.Acquire(_token);
            _context.SceneObject.SetActive(true);
            _token = null;
        }
        else if (ResourceFacade.instance.LoadTemplate(_maskPath, false) is { } mask)
        {
            mask.Name = maskPanelName;
            mask.Transform.SetParent(popupRoot, keepWorldPlacement: false);
            (mask.Transform.LocalPosition, mask.Transform.LocalScale) = (new Vector3(0, 0, PopupConfig.INITIALIZE_POPUP_Z), Vector3.One);
            _context = mask.GetComponent<MaskContext>()!;
            _context.resId = _maskPath;
            _context.rect!.SetAnchor(popupRoot.SceneObject, 0, 0, 0, 0);
        }
        OnMaskFirstShow();
    }

    private void Listen(EventListener.VoidCall? listener)
    {
        var area = EventListener.Get(_context!.clickArea!);
        // A press that turns into a drag counts as a click too. Null disconnects both.
        area.onClick = area.onDragStart = listener;
    }
}
