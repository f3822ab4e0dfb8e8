namespace Cinderhold;

/// <summary>The table of the goals' images.</summary>
public sealed class ZTableM3Goal() : ZTableReader<ZLvTarget, ZTableM3Goal.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_goal";

    protected override ZLvTarget IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public ZLvTarget Id { get; private set; }
        public string Name { get; private set; } = "";
        public string Resource { get; private set; } = "";
        public float Scale { get; private set; }

        protected override void Read()
        {
            Id = ReadId();
            Name = Text("name");
            Resource = Text("resource");
            Scale = Float("scale");
        }

        // A goal that this client doesn't know must not make the table invalid. Its row is kept without an id.
        private ZLvTarget ReadId()
        {
            if (Member("id") == null) throw new ZTableException("column 'id' is missing");
            try
            {
                return Named<ZLvTarget>("id");
            }
            catch (ZTableException error)
            {
                OutputLogger.Error(error.Message);
                return ZLvTarget.NULL;
            }
        }
    }
}
