/*
 * Copies the named columns of an audio row into a typed Entry, and gives the base reader the
 * integer id as the key of that row.
 */
namespace Cinderhold;

/// <summary>The table of sounds and music.</summary>
public sealed class ZTableAudio() : ZTableReader<int, ZTableAudio.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "audio";

    /// <summary>
    /// Id is 0 until Read has run, so the key is only meaningful for a filled entry.
    /// </summary>
    protected override int IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public int Id { get; private set; }
        public string Name { get; private set; } = "";
        public int Type { get; private set; }
        public string ProcedureName { get; private set; } = "";
        public string Resource { get; private set; } = "";
        public int MaxCount { get; private set; }
        public int MinInterval { get; private set; }
        public int Overrun { get; private set; }
        /// <summary>
        /// Kept as the number that was read. C# doesn't convert an int to a bool, so a caller has
        /// to compare it with a number.
        /// </summary>
        public int IsLocalization { get; private set; }
        public int Scenes { get; private set; }

        protected override void Read()
        {
            Id = Int("id");
            Name = Text("name");
            Type = Int("type");
            ProcedureName = Text("procedure_name");
            Resource = Text("resource");
            MaxCount = Int("max_count");
            MinInterval = Int("min_interval");
            Overrun = Int("overrun");
            IsLocalization = Int("is_localization");
            Scenes = Int("scenes");
        }
    }
}
