/*
 * Puts the widget types that scripts may use on the list that the caller passes in. AddTo does
 * this in one pass and keeps no state of its own. It makes three kinds of entry: Whole for a class
 * or interface as a unit, Except for a single member held back from its class, and PassOn for
 * types that turn up in the signatures of listed ones. Types are given with typeof, so an entry
 * whose type was renamed or deleted stops the build. Declaring a new widget adds nothing here; it
 * needs its own line.
 */
namespace Cinderhold;

/// <summary>The classes of the game's own widgets that scripts can use.</summary>
internal static class WidgetBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(AtlasNameConst));
        list.Whole(typeof(UIAtlasSpriteInfoCollector));
        list.Whole(typeof(UIUtil));
        // ExecuteClickEvent lets a script click without the check that the picture is under the
        // finger. While IsBanFunction is set, a click on an enabled button raises only
        // onGuideClick and then clears the flag; on a disabled button it raises onUnEnableClick
        // and the flag stays.
        list.Whole(typeof(GameButton));

        // Widgets of the game's own, and small services around them
        list.Whole(typeof(UITools));
        list.Whole(typeof(UiUtils));
        list.Whole(typeof(AtlasUtil));
        list.Whole(typeof(ExUiMath));
        list.Whole(typeof(MultipleAtlasSpriteWrapper));
        list.Whole(typeof(HUDRoot));
        list.Whole(typeof(UIFollowTarget));
        // Get adds the listener if the object has none, so a script can subscribe in one call.
        // UnregisterAllEvents leaves onDown and onClick set; a script that drops its handlers must
        // clear these two itself.
        list.Whole(typeof(EventTriggerListener));
        list.Whole(typeof(BehaviourEventListener));
        list.Whole(typeof(UIUpdateEventListener));
        list.Whole(typeof(UIPanelDepthEdit));
        // Written with its namespace because the class lies outside Cinderhold, whose types need
        // no prefix here.
        list.Whole(typeof(Tessary.UiEx.UIButton));
        // The abstract base has its own entry: tweenTarget, duration and IsScale, which
        // ButtonScale and ButtonScale1 share, are declared there.
        list.Whole(typeof(PressScale));
        list.Whole(typeof(ButtonScale));
        list.Whole(typeof(ButtonScale1));
        list.Whole(typeof(UIButtonClick));
        list.Whole(typeof(CheckBox));
        // The first write to interactive stores the current colors and sprite name as the normal
        // look. Colors that a script sets later are replaced by the stored ones when interactive
        // becomes true again.
        list.Whole(typeof(LabelSpriteComponent));
        list.Whole(typeof(ScaledLabelSpriteComponent));
        // Execute measures the label before it places the row, so a script must call it again
        // after changing the text. labelMaxWidth starts at 0 and has to be set before shrinking is
        // used.
        list.Whole(typeof(LabelSpriteCentering));
        list.Whole(typeof(UIStarSprite));
        // Scripts chain Set and Append calls, and nothing new is shown until ApplyTextChange.
        // SetIntNumber(7, 2) gives "07", and so does -7, as the sign is dropped; 123 at width 2
        // stays "123".
        list.Whole(typeof(UIStringBuilderNoWrapLabel));
        list.Whole(typeof(UIMask));
        list.Whole(typeof(UiParticleMask));
        list.Whole(typeof(RendererToWidget));
        list.Whole(typeof(UiSpriteRendererToWidget));
        list.Whole(typeof(UiParticleToWidget));
        list.Whole(typeof(EasyWidgetDepthHelper));
        list.Whole(typeof(EmojiManager));
        list.Whole(typeof(TweenProgress));
        list.Whole(typeof(SyncTweenAlpha));
        list.Whole(typeof(AutoPlay));
        list.Whole(typeof(AutoRun));
        list.Whole(typeof(UTweener));
        list.Whole(typeof(UTweenGroup));
        list.Whole(typeof(UTweenAlpha));
        list.Whole(typeof(UTweenPosition));
        list.Whole(typeof(UTweenRotation));
        list.Whole(typeof(UTweenScale));
        list.Whole(typeof(UTweenWidth));
        list.Whole(typeof(UTweenHight));
        list.Whole(typeof(UTweenImage));

        // Lists, pagers and tabs
        list.Whole(typeof(IItemRendererHost));
        list.Whole(typeof(ItemRendererEventNames));
        list.Whole(typeof(AbstractListComponent));
        list.Whole(typeof(SelectingListComponent));
        list.Whole(typeof(BaseListComponent));
        list.Whole(typeof(GridListComponent));
        list.Whole(typeof(TableListComponent));
        list.Whole(typeof(PercentGridListComponent));
        list.Whole(typeof(CircleListComponent));
        list.Whole(typeof(WrapContentListComponent));
        list.Whole(typeof(GridLayoutContent));
        list.Whole(typeof(TableLayoutContent));
        list.Whole(typeof(UICircle));
        list.Whole(typeof(UIPercentGrid));
        list.Whole(typeof(UITableTranspose));
        list.Whole(typeof(ReuseAbtractListComponent));
        list.Whole(typeof(ReuseGridListComponent));
        list.Whole(typeof(ListPager));
        list.Whole(typeof(EasyPage));
        list.Whole(typeof(EasyPageForReuseGridList));
        list.Whole(typeof(AreaPager));
        list.Whole(typeof(PageView));
        list.Whole(typeof(VariationSizePageView));
        list.Whole(typeof(TabComponent));
        list.Whole(typeof(TabContentSplit));
        list.Whole(typeof(BaseTabNewAndInt));
        list.Whole(typeof(BaseTabNewBehaviour));
        list.Whole(typeof(BaseTabNew));
        list.Whole(typeof(BaseTabNewData));
        list.Whole(typeof(BaseTabNewItem));
        list.Whole(typeof(FitWidget));

        // Text and number input
        list.Whole(typeof(BastideUIInput));
        // Whole covers the class, and this entry names the one member left out. With nameof, a
        // rename that misses this line fails to compile instead of leaving the setting open to
        // scripts.
        list.Except(typeof(BastideUIInput), nameof(BastideUIInput.savedAs)); // would show or change any stored setting
        list.Whole(typeof(IInputValidator));
        list.Whole(typeof(ValidationUtil));
        list.Whole(typeof(ValidationComponent));
        list.Whole(typeof(ValidationInputComponent));
        list.Whole(typeof(ValidationBastideInputComponent));
        list.Whole(typeof(BuiltInValidator));
        list.Whole(typeof(DefaultInputValidator));
        list.Whole(typeof(AllianceAliasInputValidator));
        list.Whole(typeof(AllianceNameInputValidator));
        list.Whole(typeof(AllianceRankNameInputValidator));
        list.Whole(typeof(CityNameInputValidator));
        list.Whole(typeof(PlayerNameInputValidator));
        list.Whole(typeof(FavouriteNameInputValidator));
        list.Whole(typeof(MailContactNameInputValidator));
        list.Whole(typeof(MailSendContentInputValidator));
        list.Whole(typeof(MailSendTitleInputValidator));
        list.Whole(typeof(EmailAddressInputValidator));
        list.Whole(typeof(StringYESInputValidator));
        list.Whole(typeof(ConfirmPasswordValidator));
        list.Whole(typeof(VeskPasswordValidator));
        list.Whole(typeof(VeskFirstLastNameValidator));
        list.Whole(typeof(VeskCommunityNameValidator));
        list.Whole(typeof(VeskBirthdayInputValidator));
        list.Whole(typeof(VeskCountryValidator));
        list.Whole(typeof(AmountPicker));
        list.Whole(typeof(InputComponent));
        list.Whole(typeof(IntSliderInputComponent));

        // Labels, bars and effects
        list.Whole(typeof(PropertyLabel));
        list.Whole(typeof(Property2ValLabel));
        list.Whole(typeof(PropertyProgressLabel));
        list.Whole(typeof(IconPropertyLabel));
        list.Whole(typeof(IconProperty2ValLabel));
        list.Whole(typeof(ProgressComponent));
        list.Whole(typeof(ProgressWithSBLabelComponent));
        list.Whole(typeof(IconProgressComponent));
        list.Whole(typeof(LabelLanguage));
        list.Whole(typeof(SelectLanguageComponent));
        list.Whole(typeof(ArtStandardUtil));
        list.Whole(typeof(PaintAllWidget));
        list.Whole(typeof(TintedNode));
        list.Whole(typeof(PinchZoomComponent));
        list.Whole(typeof(Rotate));
        list.Whole(typeof(ModelMaterialReplaceComponent));
        list.Whole(typeof(UpdateAnchorsWhenTextChange));

        // Types that members of the classes above take or return
        list.PassOn(typeof(UIPlaceHolderWidget));
        list.PassOn(typeof(KListView));
        list.PassOn(typeof(KListViewItemMoreLoading));
        list.PassOn(typeof(IListItem));
    }
}
