/*
 * Describes an alliance to a player who is invited to it, with its names, leader, size and power.
 * Every value sits in a Field, which the property reads and writes and whose flag the Specified
 * property reports. Fields passes the same Fields to the codec by ref under fixed numbers, and
 * isset offers the flags under lower-case names.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>The alliance that invites a player.</summary>
public class ChatAllianceInfo : ChatMessage
{
    /// <summary>
    /// Grouped by type for short declarations; the order here has no effect on the message, whose
    /// numbers are given in Fields.
    /// </summary>
    private Field<int> _members, _membersCount;
    private Field<long> _allianceid, _leaderUid, _power;
    private Field<string?> _flag, _tag, _name, _leaderName;

    public ChatAllianceInfo()
    {
    }

    /// <summary>
    /// The parameters follow the field numbers 1 to 9. Several neighbours share a type, such as
    /// flag, tag and name, or members and membersCount, so swapped arguments still compile.
    /// </summary>
    public ChatAllianceInfo(long allianceid, string flag, string tag, string name, long leaderUid, string leaderName, int members, int membersCount,
        long power)
    {
        // Assigning through the properties calls Set for each value, even for 0 or null. To leave
        // a value unset, start from the empty constructor and assign only the others.
        Allianceid = allianceid;
        Flag = flag;
        Tag = tag;
        Name = name;
        LeaderUid = leaderUid;
        LeaderName = leaderName;
        Members = members;
        MembersCount = membersCount;
        Power = power;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Allianceid { get => _allianceid.Value; set => _allianceid.Set(value); }
    public bool AllianceidSpecified => _allianceid.IsSet;
    public void ResetAllianceid() => _allianceid.IsSet = false;

    /// <summary>
    /// Null reads as an empty string here and in the other texts, so FlagSpecified is needed to
    /// tell a missing flag from an empty one.
    /// </summary>
    public string Flag { get => _flag.Value ?? ""; set => _flag.Set(value); }
    public bool FlagSpecified => _flag.IsSet;
    public void ResetFlag() => _flag.IsSet = false;

    public string Tag { get => _tag.Value ?? ""; set => _tag.Set(value); }
    public bool TagSpecified => _tag.IsSet;
    public void ResetTag() => _tag.IsSet = false;

    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    public long LeaderUid { get => _leaderUid.Value; set => _leaderUid.Set(value); }
    public bool LeaderUidSpecified => _leaderUid.IsSet;
    public void ResetLeaderUid() => _leaderUid.IsSet = false;

    public string LeaderName { get => _leaderName.Value ?? ""; set => _leaderName.Set(value); }
    public bool LeaderNameSpecified => _leaderName.IsSet;
    public void ResetLeaderName() => _leaderName.IsSet = false;

    public int Members { get => _members.Value; set => _members.Set(value); }
    public bool MembersSpecified => _members.IsSet;
    public void ResetMembers() => _members.IsSet = false;

    public int MembersCount { get => _membersCount.Value; set => _membersCount.Set(value); }
    public bool MembersCountSpecified => _membersCount.IsSet;
    public void ResetMembersCount() => _membersCount.IsSet = false;

    public long Power { get => _power.Value; set => _power.Set(value); }
    public bool PowerSpecified => _power.IsSet;
    public void ResetPower() => _power.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        // A new field needs a number of its own, a Specified property and a line in Isset;
        // renumbering an existing one changes the message's format for the other side.
        codec.Value(1, ref _allianceid);
        codec.Value(2, ref _flag);
        codec.Value(3, ref _tag);
        codec.Value(4, ref _name);
        codec.Value(5, ref _leaderUid);
        codec.Value(6, ref _leaderName);
        codec.Value(7, ref _members);
        codec.Value(8, ref _membersCount);
        codec.Value(9, ref _power);
    }

    public readonly struct Isset(ChatAllianceInfo of)
    {
        public bool allianceid => of.AllianceidSpecified;
        public bool flag => of.FlagSpecified;
        public bool tag => of.TagSpecified;
        public bool name => of.NameSpecified;
        public bool leaderUid => of.LeaderUidSpecified;
        public bool leaderName => of.LeaderNameSpecified;
        public bool members => of.MembersSpecified;
        public bool membersCount => of.MembersCountSpecified;
        public bool power => of.PowerSpecified;
    }
}
