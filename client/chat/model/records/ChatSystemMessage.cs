using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

public enum PackChatJsonType
{
    NONE, ALLIANCE_JOIN, ALLIANCE_PROMOTE, ALLIANCE_DEMOTE, ALLIANCE_TRANSFER, ALLIANCE_REPLACE, EQUIPMENT, GEM, RANGEREQUIPMENT, STATUE,
    BARRLEPASS, HERO, ZHANBU, ZHUANPAN,
}

/// <summary>The body of a system message, from which each reader builds the text in his own language.</summary>
public class ChatSystemMessage
{
    public const string Mark = "<JSON>";

    private static readonly JsonSerializerOptions _byFields = new() { IncludeFields = true };

    public string key = "";
    public List<string> pars = [];

    /// <summary>The text keys of the arguments that must be translated.</summary>
    public List<string> otherPars = [];
    public PackChatJsonType type;

    /// <exception cref="JsonException">The text is not a packed system message.</exception>
    public static ChatSystemMessage Unpack(string packed) =>
        JsonSerializer.Deserialize<ChatSystemMessage>(packed.Trim(Mark.ToCharArray()), _byFields)
        ?? throw new JsonException("expected a system message, got null");

    public string Pack() => Mark + JsonSerializer.Serialize(this, _byFields) + Mark;
}
