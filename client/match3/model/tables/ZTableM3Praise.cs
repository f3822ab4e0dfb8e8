/*
 * Reads praise rows into typed entries, which IdOf identifies by their integer id.
 */
namespace Cinderhold;

/// <summary>The table of praise for long chains of automatic matches.</summary>
public sealed class ZTableM3Praise() : ZTableReader<int, ZTableM3Praise.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_praise";

    protected override int IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public int Id { get; private set; }
        public string Name { get; private set; } = "";
        /// <summary>
        /// The chain length isn't the key, so finding the praise for a given length means comparing
        /// this value across the rows instead of looking up an id.
        /// </summary>
        public int MatchRound { get; private set; }
        public string AniRes { get; private set; } = "";

        protected override void Read()
        {
            Id = Int("id");
            Name = Text("name");
            MatchRound = Int("match_round");
            AniRes = Text("ani_res");
        }
    }
}
