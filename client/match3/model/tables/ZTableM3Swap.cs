/*
 * Stores the swap actions as a grid: an Entry is one row, identified by a text id, and its other
 * properties are the cells of that row. To find an action, a caller gets the row of one element's
 * group and then reads the property for the other's group. Read fills the cells from named columns
 * and doesn't interpret the texts.
 */
namespace Cinderhold;

/// <summary>The table of swap actions. The row is the group of one element, the column the group of the other.</summary>
public sealed class ZTableM3Swap() : ZTableReader<string, ZTableM3Swap.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_swap";

    protected override string IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public string Id { get; private set; } = "";
        /// <summary>
        /// The cells of a row are read independently of the other rows. The action for A with B
        /// isn't copied to B with A, so the two can differ.
        /// </summary>
        public string Empty { get; private set; } = "";
        public string Normal { get; private set; } = "";
        public string LineH { get; private set; } = "";
        public string LineV { get; private set; } = "";
        public string Bomb { get; private set; } = "";
        public string ColorErase { get; private set; } = "";
        public string SquareErase { get; private set; } = "";
        public string Coin { get; private set; } = "";
        public string Tire { get; private set; } = "";
        public string Hanoi { get; private set; } = "";
        public string Collection { get; private set; } = "";
        public string EnergyBomb { get; private set; } = "";
        public string MatchBomb { get; private set; } = "";
        public string Ball { get; private set; } = "";
        public string Bulb { get; private set; } = "";
        public string MedicalKit { get; private set; } = "";
        public string FlowerPot { get; private set; } = "";
        public string Punkah { get; private set; } = "";
        public string Tin { get; private set; } = "";
        public string Penguin { get; private set; } = "";
        public string CookieJar { get; private set; } = "";
        public string Jar { get; private set; } = "";

        /// <summary>
        /// The columns are fixed in code, unlike in ZTableM3Msg, which keeps them in a dictionary.
        /// A new group therefore needs a property and a line here before its column can be used.
        /// </summary>
        protected override void Read()
        {
            Id = Text("id");
            Empty = Text("empty");
            Normal = Text("normal");
            LineH = Text("line_h");
            LineV = Text("line_v");
            Bomb = Text("bomb");
            ColorErase = Text("color_erase");
            SquareErase = Text("square_erase");
            Coin = Text("coin");
            Tire = Text("tire");
            Hanoi = Text("hanoi");
            Collection = Text("collection");
            EnergyBomb = Text("energy_bomb");
            MatchBomb = Text("match_bomb");
            Ball = Text("ball");
            // The column is named bulbonce, unlike the property, so a search for the property's
            // name alone doesn't lead to the column.
            Bulb = Text("bulbonce");
            MedicalKit = Text("medicalkit");
            FlowerPot = Text("flowerpot");
            Punkah = Text("punkah");
            Tin = Text("tin");
            Penguin = Text("penguin");
            CookieJar = Text("cookiejar");
            Jar = Text("jar");
        }
    }
}
