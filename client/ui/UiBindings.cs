namespace Cinderhold;

/// <summary>What scripts may reach of screens, popups, menus and badges.</summary>
internal static class UiBindings
{
    public static void AddTo(BindingList list)
    {
        // Screens, badges and sounds
        list.Whole(typeof(PopupFacade));
        list.Whole(typeof(IPopupFacade));
        list.Whole(typeof(DefaultPopupFacadeImplement));
        list.Whole(typeof(PopupParam));
        list.Whole(typeof(PopupParamKey));
        list.Whole(typeof(PopupConfig));
        list.Whole(typeof(PopupQueue));
        list.Whole(typeof(PopupQueueMode));
        list.Whole(typeof(PopupMenuFacade));
        list.Whole(typeof(IPopupMenuItem));
        list.Whole(typeof(IPopupMenuItemData));
        list.Whole(typeof(IPopupMenuItemFilter));
        list.Whole(typeof(MenuAnimationCallback));
        list.Whole(typeof(PopupAnimationDTO));
        list.Whole(typeof(PopupAnimationType));
        list.Whole(typeof(CommonPopupView));
        list.Whole(typeof(CommonPopupViewInitData));
        list.Whole(typeof(ScriptViewSkin));
        list.Whole(typeof(AdvancedScriptViewSkin));
        list.Whole(typeof(UIManager));
        list.Whole(typeof(UIContainer));
        list.Whole(typeof(UIConst));
        list.Whole(typeof(RedPointSystem));
        list.Whole(typeof(RedPointNode));
        list.Whole(typeof(RedPointChange));
        list.Whole(typeof(RedPointNumCalcModel));
        list.Whole(typeof(CommonConst));
        list.Whole(typeof(UIWidgetSafeAreaTopAnchorAdapter));
        list.Whole(typeof(UIWidgetSafeAreaBottomAnchorAdapter));
        list.Whole(typeof(RedPointObj));
        list.Whole(typeof(RedPoint));
        list.Whole(typeof(BasePopupAnimation));
        list.Whole(typeof(ShrinkPopupAnimation));
        list.Whole(typeof(ExpandPopupAnimation));
        list.Whole(typeof(FlyingPopupAnimation));
        list.Whole(typeof(FloatingPopupAnimation));
        list.Whole(typeof(AutoHidePopupAction));
        list.Whole(typeof(TweenParam));
        list.Whole(typeof(PopupMenuItemPoolFacade));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.ItemAnimation));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.ShrinkTo));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.ExpandTo));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.Expand));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.ExpandWidth));
        list.Whole(typeof(Drowsel.PopupMenu.Animation.FlyingIn));
        list.Whole(typeof(IPopupMenuFacade));
        list.Whole(typeof(IPopupMenuItemFactory));
        list.Whole(typeof(IPopupMenuItemAnimation));
        list.Whole(typeof(AbstractPopupMenu));
        list.Whole(typeof(AbstractPopupMenuItem));
        list.Whole(typeof(AbstractPopupMenuItemData));
        list.Whole(typeof(AbstractPopupMenuItemFactory));
    }
}
