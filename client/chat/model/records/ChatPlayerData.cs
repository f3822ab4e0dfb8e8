using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The data of the local player in the chat. The scripts set it after the login.</summary>
public class ChatPlayerData
{
    public const int SERVER_ID_MASK = 4095;

    public int ServerId;
    public long GameUid;
    public string Name = "", Photo = "", PhotoUrl = "";
    public long AllianceId;
    public string AllianceTag = "";
    public string GAME_VERSION = "", PtUserId = "", Pftoken = "";
    public int SkinGroup;
    public long Power;
    public bool IsVipActive;
    public int VipLevel;
    public string AvatarFrame = "", ChatFrame = "";
    public List<int> StrategicWeaponMetaIdList = [];

    /// <summary>Null before the first <see cref="Init"/>.</summary>
    public static ChatPlayerData? Instance { get; set; }

    public bool HasAlliance => AllianceId > 0;

    /// <summary>The local player; before the login, a player without id, name or alliance.</summary>
    internal static ChatPlayerData Local => Instance ?? new ChatPlayerData();

    public static void Init(
        int serverId, long gameUid, long allianceId, string name, string ico, string allianceTag, string pfToken,
        string version, string ptUserId) =>
        Instance = new ChatPlayerData
        {
            ServerId = serverId,
            GameUid = gameUid,
            AllianceId = allianceId,
            Name = name,
            Photo = ico,
            AllianceTag = allianceTag,
            Pftoken = pfToken,
            GAME_VERSION = "0&" + version,
            PtUserId = ptUserId,
        };

    public static int GetServerIdByUid(long uid) => (int)(uid & SERVER_ID_MASK);

    public static void ResetStatic() => Instance = null;
}
