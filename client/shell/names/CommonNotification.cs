/*
 * Holds the notification strings as compile-time constants. C# code refers to the constant, while
 * a script has to spell the value itself, so renaming a constant is checked by the compiler, but
 * changing a value breaks a script that still uses the old one. Some values differ from their
 * constants' names; search for both when tracing a notification.
 */
namespace Cinderhold;

/// <summary>Names of notifications between the game and its scripts. Scripts use the string values.</summary>
public static class CommonNotification
{
    public const string ENTER_SCENE = "EnterScene";
    public const string LEAVE_SCENE = "LeaveScene";
    public const string SERVER_RECONNECT_COMPLETE = "ServerReconnectComplete";
    public const string SHOW_PANEL = "ShowPanel";
    public const string ON_SHOW_MAP_MENU = "OnShowMapMenu";
    public const string ON_HIDE_MAP_MENU = "OnHideMapMenu";
    public const string SHOW_RESOURCE_PANEL = "ShowResourcePanel";
    public const string SHOW_MAINUI = "ShowMainUI";
    public const string HIDE_MAINUI = "HideMainUI";
    public const string SHOW_MAP_MENU = "ShowMapMenu";
    /// <summary>
    /// The value begins with that of SHOW_MAP_MENU but is a different notification, so a listener
    /// has to compare whole strings.
    /// </summary>
    public const string SHOW_CITY_BUILDING_MENU = "ShowMapMenuWithFollowTarget";
    public const string HIDE_MAP_MENU = "HideMapMenu";
    public const string SHOW_ARMY_MENU = "ShowArmyMenu";
    public const string SHOW_PAY_PANEL = "ShowPayPanel";
    public const string SKIP_GUIDE = "SkipGuide";
    public const string DISTURB_CURRENT_GUIDE = "DisturbCurrentGuide";
    public const string FINISH_CURRENT_GUIDE = "FinishCurrentGuide";
    public const string TRIGGER_RUNTIME_GUIDE = "TriggerRuntimeGuide";
    public const string TRIGGER_STATIC_GUIDE = "TriggerStaticGuide";
    public const string RESET_GUIDE = "ResetGuide";
    public const string SHOW_FORCE_GUIDE_MASK = "ShowForceGuideMask";
    /// <summary>
    /// The spelling "Ande" is part of the value and must be the same in the scripts.
    /// </summary>
    public const string HIDE_SKIP_AND_FORCE_GUIDE_MASK = "HideSkipAndeForceGuideMask";
    public const string ALL_GUIDE_FINISH = "AllGuideFinish";
    public const string REFRESH_SCREEN = "RefreshScreen";
    /// <summary>
    /// Neither this value nor the next contains the WEATHER of its constant's name.
    /// </summary>
    public const string REFRESH_WEATHER_DAYANDNIGHT_STATE = "RefreshDayAndNightState";
    public const string CLOSE_WEATHER_DAYANDNIGHT_STATE = "CloseDayAndNight";
    public const string ON_GET_PHOTO_CHOICE = "OnGetPhotoChoice";
    public const string PUZZLE_HERO_FULL_MP = "PUZZLE_HERO_FULL_MP";
    public const string PUZZLE_BOSS_FULL_MP = "PUZZLE_BOSS_FULL_MP";
    public const string SHOW_NOTICE = "ShowNotice";
}
