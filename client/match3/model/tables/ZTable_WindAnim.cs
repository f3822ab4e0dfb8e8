namespace Cinderhold;

/// <summary>The table of wind animations, one for each direction.</summary>
public sealed class ZTable_WindAnim() : ZTableReader<string, ZTable_WindAnim.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_wind_anim";

    protected override string IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public string Id { get; private set; } = "";
        public string NONE { get; private set; } = "";
        public string LEFT { get; private set; } = "";
        public string RIGHT { get; private set; } = "";
        public string TOP { get; private set; } = "";
        public string BOTTOM { get; private set; } = "";

        protected override void Read()
        {
            Id = Text("id");
            NONE = Text("NONE");
            LEFT = Text("LEFT");
            RIGHT = Text("RIGHT");
            TOP = Text("TOP");
            BOTTOM = Text("BOTTOM");
        }
    }
}
