using System.Linq;

namespace Cinderhold;

/// <summary>The classes of screens, popups, menus and badges that scripts can use.</summary>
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
        list.Whole(typeof(Indicator));
        list.Whole(typeof(IndicatorVO));
        list.Whole(typeof(IndicatorView));
        list.Whole(typeof(IndicatorCircle));
        list.Whole(typeof(BasePopup));
        list.Whole(typeof(BaseTitle));
        list.Whole(typeof(CommonBgComponent));
        list.Whole(typeof(BaseUI));
        list.Whole(typeof(UIDataInfo));

        // The skins of the common templates
        list.Whole(typeof(BaseComButton));
        list.Whole(typeof(ComButtonStyle));
        list.Whole(typeof(ComButtonGray));
        list.Whole(typeof(EasyGray));
        list.Whole(typeof(ComButton1LineSkin));
        list.Whole(typeof(ComButton1LineIconSkin));
        list.Whole(typeof(ComButton2LineSkin));
        list.Whole(typeof(ComButton2LineIconSkin));
        list.Whole(typeof(ComButtonCommunitySkin));
        list.Whole(typeof(ComButtonItemSkin));
        list.Whole(typeof(ComHeroSkin));
        list.Whole(typeof(ComHeroStarSkin));
        list.Whole(typeof(ComIconEquipSkin));
        list.Whole(typeof(ComItemSkin));
        list.Whole(typeof(ComPlayerHeadSkin));
        list.Whole(typeof(ComSkillSkin));
        list.Whole(typeof(ComSoldierSkin));
        list.Whole(typeof(ComSliderSkin));
        list.Whole(typeof(ComSliderNumSkin));
        list.Whole(typeof(ComTabSkin));
        list.Whole(typeof(ComTabIconSkin));
        list.Whole(typeof(ComTabDay5Skin));
        list.Whole(typeof(ComTitleSkin));
        list.Whole(typeof(ComTitle1Skin));
        list.Whole(typeof(ComTitle2Skin));
        list.Whole(typeof(ComTitleLineSkin));
        list.Whole(typeof(ComTitleMSkin));
        list.Whole(typeof(ComWindowSkin));
        list.Whole(typeof(BehaviourSkin));

        // Denied: these members run any method of the skin by its name
        foreach (var view in new[] { typeof(BaseScriptView), typeof(AbstractPopupView) })
            list.Except([.. view.GetMethods().Where(method => method.Name == nameof(BaseScriptView.StartRoutine)
                && method.GetParameters()[0].ParameterType == typeof(string))]);
    }
}
