/*
 * Keeps login, server and player state in static fields that other code reads and writes directly.
 * ResetStatic leaves all of them alone, so after a restart they hold their last values until they
 * are written again. The server clock is not stored but computed from two of the fields and
 * RealTimer.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

// The player's account, the game server and the server's clock.
public static partial class ClientConfig
{
    public enum PolicyState
    {
        Invalid = 0,
        Canceled = 1,
        Agreed = 2,
    }

    public static string userId = "1010011";
    public static long roleId = -1;
    public static long timestamp = -1;
    public static string? sign;
    public static string loginToken = "";
    public static bool roleback;
    /// <summary>
    /// updateBindPlatforms refills this same list, so a reference to it stays current.
    /// </summary>
    public static readonly List<string> bindPlatforms = [];
    public static string? uniqueDeviceId;
    public static string? biUniqueDeviceId;
    public static int platformType;
    public static string? platformId;
    public static string? shortId;
    public static string? gateSign;
    public static int serverId = -1;
    public static HashSet<int> existRoleServerIds = [];
    public static long serverOpenTime;
    public static long serverBaseTime = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
    /// <summary>
    /// Has to be the RealTimer reading that belongs to serverBaseTime, so write both together. With
    /// a base of 1000000 and an offset of 5000, a timer at 7500 gives a serverTime of 1002500.
    /// </summary>
    public static long lastSyncOffset;
    public static long serverNextZeroClockTime;
    public static int mapGroupIndex;
    public static int mapBlockIndex;
    public static bool IsSelectedGMSettingServer;
    public static PolicyState privacyPolicyState = PolicyState.Invalid;
    /// <summary>The languages that the server supports; null stands for all languages.</summary>
    public static HashSet<string>? supportLanguages;
    public static string? billboardTitle;
    public static string? billboardContent;
    public static string otherInfo = "";
    public static int payServerId = -1;
    public static string? payServerCallbackAddr;
    public static string? totalPay;
    public static bool attackedMonster = true;
    public static bool redirectLoginIp, inAppleStoreAudit, isInGuide, supportGPUInstance, inGaming, isOldDevice, startNewAccount;
    public static bool CG_PlayComplete = true;
    public static bool Init_GuideComplete;

    /// <summary>
    /// Ids up to 10000 are shown unchanged, larger ones as the remainder by 10000: 10001 gives 1
    /// and 12345 gives 2345.
    /// </summary>
    public static int serverIdToView => serverId < 10001 ? serverId : serverId % 10000;

    /// <summary>The server's time in milliseconds, estimated from the time that the server sent last.</summary>
    public static long serverTime => serverBaseTime + RealTimer.elapsedMilliseconds - lastSyncOffset;

    public static string systemCountry => CountryManager.systemCountry;
    public static string? geoIpcCountry { get => CountryManager.geoIpcCountry; set => CountryManager.geoIpcCountry = value; }
}
