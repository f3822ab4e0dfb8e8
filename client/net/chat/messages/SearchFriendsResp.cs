/*
 * Returns the matches as a list of ChatPlayerInfo, each encoded as a nested message.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The players found.</summary>
public class SearchFriendsResp : ChatMessage
{
    public SearchFriendsResp()
    {
    }

    public SearchFriendsResp(List<ChatPlayerInfo> infos) => Infos = infos;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public List<ChatPlayerInfo> Infos { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Messages(1, Infos);
    }

    public readonly struct Isset(SearchFriendsResp of)
    {
        /// <summary>
        /// A search without matches gives false here, just like a message whose list was never
        /// filled.
        /// </summary>
        public bool infos => of.Infos.Count > 0;
    }
}
