using System.Collections.Generic;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>
/// The keys of a player's stored settings. They begin with the player's id, so that accounts on one machine are kept apart.
/// </summary>
public static class PlayerPrefIdConst
{
    public const string NEWBIE_TUTORIAL_ID_PRE = "NEWBIE_TUTORIAL_ID_PRE_";
    public const string NEWBIE_TUTORIAL_FINISH = "NewbieTutorialFinish";
    public const string NEWBIE_TUTORIAL_START_ID = "100";

    private static readonly Dictionary<string, string> _keys = [];
    private static string? _userId;

    public static string lastLoginDayOfYear => Key();
    public static string lastUploadHeadTime => Key();
    public static string showMyCity => Key();
    public static string showAllianceLeader => Key();
    public static string showAllianceMember => Key();
    public static string showFactionArea => Key();
    public static string showResSelect => Key();
    public static string showOurState => Key();
    public static string showEnemyState => Key();
    public static string showCanAttack => Key();
    public static string todayLoginTimes => Key();
    public static string newbiePhase => Key();
    public static string lastPetitionTime => Key();
    public static string firstOpenPlayerDetails => Key();
    public static string firstClickTechBuilding => Key();
    public static string firstFindNeedCureSoldier => Key();
    public static string firstClickMainUIAllianceBtn => Key();
    public static string firstReportAchievement => Key();
    public static string firstJoinAlliance => Key();
    public static string appsFlyCityLevel2 => Key();
    public static string appsFlyCityLevel3 => Key();
    public static string appsFlyCityLevel4 => Key();
    public static string appsFlyCityLevel5 => Key();
    public static string appsFlyCityLevel10 => Key();
    public static string appsFlyCityLevel15 => Key();
    public static string appsFlyCityLevel20 => Key();
    public static string appsFlyLogin2 => Key();
    public static string appsFlyLogin7 => Key();
    public static string todayPopupGiftTimes => Key();
    public static string chatTimes => Key();
    public static string firstOpenAlliance => Key();
    public static string firstCloseAlliance => Key();
    public static string firstClickGoldWheel => Key();
    public static string firstOpenNationalWarTrailer => Key();
    public static string firstNationalWarTrailerPreference => Key();
    public static string firstNationalWarTrailerPreferenceChoose => Key();
    public static string firstAttackLevel8NpcMailId => Key();
    public static string hasFirstGetItem => Key();
    public static string hasFirstJoinAlliance => Key();
    public static string gamePushLog => Key();
    public static string lastSearchCurrencyLevel => Key();
    public static string firstOpenDiamondDrawCard => Key();
    public static string firstOpenTruckSetting => Key();
    public static string firstAttackNpc => Key();
    public static string firstOpenAllianceBuild => Key();
    public static string announcementLastUpdateTime => Key();
    public static string vipSpecialGiftClick => Key();

    /// <summary>Changes the keys to those of another player.</summary>
    public static void ResetUserId(string? userId)
    {
        _userId = userId;
        _keys.Clear();
    }

    public static void ResetStatic() => ResetUserId(null);

    private static string Key([CallerMemberName] string name = "")
    {
        if (!_keys.TryGetValue(name, out string? key)) _keys.Add(name, key = _userId + "_" + name);
        return key;
    }
}
