/*
 * Turns the rows of the booster table into typed entries with a text as the key. Read fills an
 * Entry from named columns, and IdOf passes its id to the base reader, so an entry has to be read
 * before its key is used.
 */
namespace Cinderhold;

/// <summary>The table of boosters.</summary>
public sealed class ZTableBooster() : ZTableReader<string, ZTableBooster.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "booster";

    protected override string IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public string Id { get; private set; } = "";
        public string Name { get; private set; } = "";
        /// <summary>
        /// Separate from the key: rows are identified by Id, so code that arranges boosters by this
        /// number has to compare it explicitly.
        /// </summary>
        public int Order { get; private set; }
        public int UnlockLevel { get; private set; }
        public int UnlockNum { get; private set; }
        public string Title { get; private set; } = "";
        public string Desc { get; private set; } = "";
        public string UseDesc { get; private set; } = "";
        public string Resource { get; private set; } = "";
        public string ResourcePck { get; private set; } = "";
        public string UnlockResource { get; private set; } = "";
        public int BuyAble { get; private set; }
        public int BuyNum { get; private set; }
        public int BuyPrice { get; private set; }
        /// <summary>
        /// Comes from its own column, buy_price_s, and isn't derived from BuyPrice. Changing one
        /// price in the table leaves the other as it is.
        /// </summary>
        public int BuyPriceS { get; private set; }

        protected override void Read()
        {
            Id = Text("id");
            Name = Text("name");
            Order = Int("order");
            UnlockLevel = Int("unlock_level");
            UnlockNum = Int("unlock_num");
            Title = Text("title");
            Desc = Text("desc");
            UseDesc = Text("use_desc");
            Resource = Text("resource");
            ResourcePck = Text("resource_pck");
            UnlockResource = Text("unlock_resource");
            BuyAble = Int("buy_able");
            BuyNum = Int("buy_num");
            BuyPrice = Int("buy_price");
            BuyPriceS = Int("buy_price_s");
        }
    }
}
