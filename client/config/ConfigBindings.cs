/*
 * Lists what scripts may use of the tables, texts and client settings. AddTo fills the given
 * BindingList in three ways: Whole for a complete type, Only for a single named member, and PassOn
 * for types that merely occur in the signatures of bound members. The order follows the subjects,
 * with settings and passed-on types at the end. Renaming or removing something listed here changes
 * what scripts can reach, so scripts have to be checked along with the C# callers.
 */
namespace Cinderhold;

/// <summary>The types and members of tables and texts that scripts can use.</summary>
internal static class ConfigBindings
{
    /// <summary>
    /// Entries that use typeof are checked by the compiler, so a renamed type breaks the build here
    /// instead of failing later. To offer a new type to scripts, add it to the group it belongs to,
    /// and add the types in its signatures as well.
    /// </summary>
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(AssetConfig));
        list.Whole(typeof(AssetList));
        list.Whole(typeof(AssetNode));
        // Types from Selvane.Config are written with their namespace because this file does not
        // import it.
        list.Whole(typeof(Selvane.Config.ConfigFormatter));
        list.Whole(typeof(RedPointConst));

        // Tables and texts
        list.Whole(typeof(MetaBase<>));
        list.Whole(typeof(IMeta));
        list.Whole(typeof(MetaManager));
        list.Whole(typeof(MetaCache));
        list.Whole(typeof(Settings));
        list.Whole(typeof(Language));
        list.Whole(typeof(LanguageText));
        list.Whole(typeof(Selvane.Config.IMetaItemSet));
        list.Whole(typeof(PlayerPrefIdConst));

        // Rows of the tables, and the small types of their records
        list.Whole(typeof(Selvane.Config.MetaRawContext));
        list.Whole(typeof(Selvane.Config.IMetaKeyValueCollection));
        list.Whole(typeof(MetaKeyValueCollectionV2));
        list.Whole(typeof(BuildingDetailType));
        // Holds the category values that BuildingStatisticsInfo compares with, including INVALID
        // and the range from CONSTRUCTION to MILITARY, so scripts and C# share the same numbers
        // when they ask for a category.
        list.Whole(typeof(BuildingTypeConst));
        // One opened building group with its count, as UpdateLimits receives it from the tables.
        list.Whole(typeof(NewBuilding));
        list.Whole(typeof(UnlockCondition));
        list.Whole(typeof(ReversePrecondition));
        list.Whole(typeof(UnlockFunctionStruct));
        list.Whole(typeof(PropertyVO));
        list.Whole(typeof(FloatPropertyKey));
        list.Whole(typeof(PropertyData));
        list.Whole(typeof(IconPropertyData));
        list.Whole(typeof(SkinPropertyBase));
        list.Whole(typeof(PropertyUtils));
        list.Whole(typeof(PropertySource));
        list.Whole(typeof(PropertyAddType));
        list.Whole(typeof(PropertyShowType));
        list.Whole(typeof(PropertySignType));
        list.Whole(typeof(CoverEventType));
        list.Whole(typeof(NpcMetaHero));
        list.Whole(typeof(NpcMetaHeroSkill));
        list.Whole(typeof(NpcMetaSoldier));
        list.Whole(typeof(TutorialTrigger));
        list.Whole(typeof(TutorialType));
        list.Whole(typeof(TutorialTargetType));
        list.Whole(typeof(TutorialSequenceSkipType));
        list.Whole(typeof(TutorialSequenceFinishType));
        // The spelling is that of the type itself, so it can only change together with the
        // declaration.
        list.Whole(typeof(TutorialSequnceClickType));
        list.Whole(typeof(UIArrowDirection));
        list.Whole(typeof(StoryMissionTalkAssetType));
        list.Whole(typeof(IRankRewards));
        list.Whole(typeof(LeaderboardReward));
        // Binding the complete type gives scripts AddNationFlag and AddCountryflag too, so they
        // can extend the flags and language codes at run time. GetNationFlagList hands them the
        // shared list itself, and a change to it affects IsContainsFlag.
        list.Whole(typeof(CountryManager));
        // Needed to call CountryManager.ToCountryCode and AddCountryflag, which take a language as
        // a parameter.
        list.Whole(typeof(SystemLanguage));
        // Includes the shared localGift set and ResetStatic, which empties it.
        list.Whole(typeof(BuildingStatisticConst));
        list.Whole(typeof(GPUInstanceRendererConst));

        // Only single members of these types
        list.Only(typeof(ConfigUtil), nameof(ConfigUtil.Format));
        // The use of nameof ties the entry to the method, so renaming the method without changing
        // this line does not compile.
        list.Only(typeof(ConfigUtil), nameof(ConfigUtil.GetFormatValue));

        // The client's settings, without the addresses of the services
        list.Only(typeof(ClientConfig), "serverTime");
        // The members of ClientConfig are named by plain strings, which the compiler does not
        // compare with the class; a rename there must be repeated here by hand. Scripts report
        // table errors through this method, which takes the lock itself, while the list
        // cacheMetaErrors is not among the entries.
        list.Only(typeof(ClientConfig), "addMetaError");
        list.Only(typeof(ClientConfig), "GetPhoneBaseInfo");
        list.Only(typeof(ClientConfig), "appVersion");
        list.Only(typeof(ClientConfig), "GetStorageHost");
        list.Only(typeof(ClientConfig), "GetFullGetIpsUrl");
        list.Only(typeof(ClientConfig), "GetLoginIP");
        list.Only(typeof(ClientConfig), "GetGameServer");
        list.Only(typeof(ClientConfig), "updateBindPlatforms");
        list.Only(typeof(ClientConfig), "GetVersionInfo");
        list.Only(typeof(ClientConfig), "geoIpcCountry");
        list.Only(typeof(ClientConfig), "ConfigStorage");
        // CountryManager, bound as a whole above, has members named systemCountry and
        // geoIpcCountry as well; the entries here concern the names on ClientConfig.
        list.Only(typeof(ClientConfig), "systemCountry");
        list.Only(typeof(ClientConfig), "biIsReloading");
        list.Only(typeof(ClientConfig), "userId");
        list.Only(typeof(ClientConfig), "sign");
        list.Only(typeof(ClientConfig), "timestamp");
        list.Only(typeof(ClientConfig), "roleId");
        list.Only(typeof(ClientConfig), "loginToken");
        list.Only(typeof(ClientConfig), "serverId");
        list.Only(typeof(ClientConfig), "platformType");
        list.Only(typeof(ClientConfig), "platformId");
        list.Only(typeof(ClientConfig), "shortId");
        list.Only(typeof(ClientConfig), "gateSign");
        list.Only(typeof(ClientConfig), "isFirstEnterGame");
        list.Only(typeof(ClientConfig), "Release_CDN");
        list.Only(typeof(ClientConfig), "mapBlockIndex");
        list.Only(typeof(ClientConfig), "mapGroupIndex");
        list.Only(typeof(ClientConfig), "serverNextZeroClockTime");
        list.Only(typeof(ClientConfig), "metaParseFinished");
        list.Only(typeof(ClientConfig), "attackedMonster");
        list.Only(typeof(ClientConfig), "totalPay");
        list.Only(typeof(ClientConfig), "sessionId");
        // Belongs together with serverBaseTime, since serverTime is the base plus the elapsed time
        // minus this offset. With base 1,000,000, offset 5,000 and 7,500 elapsed, the clock shows
        // 1,002,500. Setting only the base to 1,002,500 would make it show 1,005,000, because the
        // 2,500 since the last synchronization would be counted twice. Code that sets one must set
        // the other.
        list.Only(typeof(ClientConfig), "lastSyncOffset");
        list.Only(typeof(ClientConfig), "IsEvaluation");
        list.Only(typeof(ClientConfig), "appURL");
        list.Only(typeof(ClientConfig), "serverBaseTime");
        list.Only(typeof(ClientConfig), "serverOpenTime");
        list.Only(typeof(ClientConfig), "uniqueDeviceId");
        list.Only(typeof(ClientConfig), "IsSelectedGMSettingServer");
        list.Only(typeof(ClientConfig), "appVersionNum");
        list.Only(typeof(ClientConfig), "TaskScheduleUpdateLimit");
        list.Only(typeof(ClientConfig), "biMainBuildingLevel");
        list.Only(typeof(ClientConfig), "playerBaseLv");
        list.Only(typeof(ClientConfig), "supportLanguages");
        list.Only(typeof(ClientConfig), "isInGuide");
        list.Only(typeof(ClientConfig), "biAccountBindSrc");
        list.Only(typeof(ClientConfig), "existRoleServerIds");
        list.Only(typeof(ClientConfig), "state");
        list.Only(typeof(ClientConfig), "subState");
        list.Only(typeof(ClientConfig), "step");
        list.Only(typeof(ClientConfig), "state_time");
        list.Only(typeof(ClientConfig), "billboardContent");
        list.Only(typeof(ClientConfig), "billboardTitle");
        list.Only(typeof(ClientConfig), "privacyPolicyState");
        list.Only(typeof(ClientConfig), "otherInfo");
        list.Only(typeof(ClientConfig), "roleback");
        list.Only(typeof(ClientConfig), "Asset_Version");
        list.Only(typeof(ClientConfig), "Cache_AssetVersion");
        list.Only(typeof(ClientConfig), "Local_AssetVersion");
        list.Only(typeof(ClientConfig), "supportGPUInstance");
        list.Only(typeof(ClientConfig), "inGaming");
        list.Only(typeof(ClientConfig), "payServerId");
        list.Only(typeof(ClientConfig), "payServerCallbackAddr");
        // Written with the prefix that C# gives to the getter of a property, unlike the
        // neighbouring entries, which use bare names. Keep the exact form, since the string is the
        // only link to the member.
        list.Only(typeof(ClientConfig), "get_UPDATA_DIR");
        list.Only(typeof(ClientConfig), "sendCgLoginTime");
        list.Only(typeof(ClientConfig), "mapAssetUsedResources");

        // Types that the members above take or return
        list.PassOn(typeof(MetaRawContextV2));
        // If a bound member gets a parameter or result of a type that is missing from the groups
        // above, this last group is the place for it.
        list.PassOn(typeof(MetaSetV2));
    }
}
