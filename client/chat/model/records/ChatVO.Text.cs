/*
 * Assigning Src_msg passes the text through ParseReport, SignByFlags and SignByType; each may
 * replace the text and set signVo, and a later icon overwrites an earlier one. These steps read
 * type, from_id, to_id, the flags, packJson and serverParamList, so those must be filled
 * beforehand. For a system message with a pack, SystemText then supplies the text instead. Reading
 * Src_msg just recolors the stored result.
 */
using System;
using System.Collections;
using System.Globalization;

namespace Cinderhold;

// Converts the received text to the displayed one, and determines the icon of the message.
public partial class ChatVO
{
    private const int ReportFields = 11, AttackerWon = 2;

    /// <summary>The received text; "" for a channel push.</summary>
    public string orgMsg = "";
    public string src_msg = "";
    public ChatSignVO? signVo;
    public bool isReport, isRally, isSuperRally, isAllianceInvite, isSystem;

    public bool IsReport => isReport;
    public bool IsRally => isRally;
    public bool IsSuperRally => isSuperRally;
    public bool IsAllianceInvite => isAllianceInvite;
    /// <summary>
    /// Tests signVo itself and not its obj, so an alliance behaviour icon, whose obj is null, still
    /// counts.
    /// </summary>
    public bool HasSign =>
        signVo != null && (isReport || isRally || isAllianceInvite || isSystem || IsBroadCast == 1 || IsBookMark is 1 or 2);

    /// <summary>Whether the icon takes a line of its own in the bubble.</summary>
    public bool HasSignHeight => HasSign && !isSystem && IsBroadCast == 0 && IsBookMark is 0 or 2;

    public bool HavePack => packJson?.StartsWith(ChatSystemMessage.Mark, StringComparison.Ordinal) == true;

    /// <summary>The displayed text. The setter takes the received text.</summary>
    public string Src_msg
    {
        get => string.IsNullOrEmpty(src_msg) ? "" : src_msg.Replace("[67ad3d]", "[007625]");
        set
        {
            // Must precede SignByType, which reads allianceInfo and so parses orgMsg.
            orgMsg = channelPushId > 0 ? "" : value;
            string text = ParseReport(IsAllianceSuperInvitation && serverParamList.Count > 0 ? ChatText.Name(serverParamList[0]) : value);
            text = SignByType(SignByFlags(text));
            // Text with an icon and broadcasts keep their markup; other text goes through
            // ChatText.Plain.
            if (isSystem && HavePack) src_msg = SystemText();
            else src_msg = HasSign || IsBroadCast == 1 || type == ChatType.BROAD_CAST ? text : ChatText.Plain(text);
        }
    }

    public string messageSummary
    {
        get
        {
            if (Src_msg == "") return "";
            if (isAllianceInviteMessage) return Language.GetContent("chat.allianceinvite.tips", from_name);
            return type == ChatType.ALLIANCE && to_id == -1 ? Src_msg.Replace(RALLY_COLOR, "") : Src_msg;
        }
    }

    public string messageSummaryWithName => Src_msg == "" ? "" : SummaryName + ":" + messageSummary;

    internal string SummaryName => IsSystem ? SystemName : UiUtils.AddBrackets(from_alliancetag, ChatText.Plain(from_name));

    /// <summary>
    /// If the last link of a text leads to a battle report, sets the icon of the message and returns the text for the report.
    /// </summary>
    public string ParseReport(string text)
    {
        string[] fields = UiUtils.GetUrlFromText(text)?.Split('*') ?? [];
        // Text without a link gives zero fields and comes back unchanged, as does a link with any
        // count other than 11.
        if (fields.Length != ReportFields) return text;
        var culture = CultureInfo.InvariantCulture;
        bool isAttacker = bool.Parse(fields[1]), attackerWon = int.Parse(fields[3], culture) == AttackerWon;
        var report = new Hashtable
        {
            ["id"] = long.Parse(fields[0], culture),
            ["type"] = int.Parse(fields[4], culture),
            ["title"] = fields[5],
            ["subtitle"] = fields[6],
            ["time"] = int.Parse(fields[7], culture),
            ["content"] = fields[8],
            ["pars"] = fields[9],
            ["isAttacker"] = isAttacker,
        };
        // Set only after all fields are parsed: a malformed number or boolean throws above and
        // leaves isReport and signVo as they were.
        isReport = true;
        Sign(ChatSignType.REPORT, report);
        // The result is worded for the side in fields[1]. With "false" there and "2" in fields[3],
        // the attacker won and the reader sees "chat.report.defender.fail".
        string key = isAttacker
            ? attackerWon ? "chat.report.attack.success" : "chat.report.attack.fail"
            : attackerWon ? "chat.report.defender.fail" : "chat.report.defender.success";
        return Language.GetContent(key, ChatText.Plain(fields[2]));
    }

    private string SignByFlags(string text)
    {
        // Takes precedence over the bookmark flag, but only in the world channel; elsewhere a
        // broadcast can still get a bookmark icon.
        if (IsBroadCast == 1 && type == ChatType.WORLD)
        {
            isSystem = IsSystem;
            Sign(ChatSignType.WORLD_BROADCAST, this);
        }
        else if (IsBookMark == 2)
        {
            // The shared content moves into the icon's obj, the pack if there is one and otherwise
            // the text, because the bubble shows just a fixed title.
            Sign(ChatSignType.ASSISTANT, string.IsNullOrEmpty(packJson) ? text : packJson);
            return Language.GetContent("chat.power.title");
        }
        else if (IsBookMark == 1)
        {
            Sign(ChatSignType.BOOKMARK, this);
        }
        return text;
    }

    private string SignByType(string text)
    {
        if (isAllianceInviteMessage)
        {
            isAllianceInvite = true;
            Sign(ChatSignType.ALLIANCE, this);
            if (allianceInfo is { } card)
                return Language.GetContent("chat.alliance.invite.msg", ChatText.Name(card.LeaderName), ChatText.Name(card.Name));
            D.error("{0}::{1}", ChatType.ALLIANCE_INVITE, "the invitation has no alliance card");
        }
        else if (type == ChatType.ALLIANCE && to_id != -1 && IsSystem)
        {
            // Besides choosing the icon, this lets the setter use SystemText when a pack is
            // present.
            isSystem = true;
            Sign(ChatSignType.ALLIANCE_BEHAVIOUR, null);
        }
        return text;
    }

    private string SystemText()
    {
        var body = ChatSystemMessage.Unpack(packJson!);
        var arguments = body.pars.ConvertAll(ChatText.Name);
        // The third argument is a text key's translation, so it replaces pars[2]. Fewer than three
        // pars or an empty otherPars throws here, which the ChatInfo constructor turns into an
        // empty text.
        if (body.type is PackChatJsonType.ALLIANCE_PROMOTE or PackChatJsonType.ALLIANCE_DEMOTE)
            arguments[2] = Language.GetContent(body.otherPars[0]);
        return Language.GetContent(body.key, arguments);
    }

    private void Sign(ChatSignType kind, object? payload) => signVo = new ChatSignVO { type = kind, obj = payload };
}
