namespace Cinderhold;

/// <summary>What each kind of element is and can do. A flag is set by 1 and by nothing else.</summary>
public sealed class ZTableM3Element() : ZTableReader<ZElementName, ZTableM3Element.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_element";

    protected override ZElementName IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public ZElementName Id { get; private set; }

        public string Name { get; private set; } = "";

        /// <summary>Decides which messages it takes and what a swap with it does.</summary>
        public ZElementGroup Group { get; private set; }

        public ZElementLayer Layer { get; private set; }

        public int Width { get; set; }

        public int Height { get; set; }

        /// <summary>The hits it takes.</summary>
        public int Level { get; set; }

        /// <summary>Numbered as <see cref="ZEraseElementColor"/>.</summary>
        public int EraseColor { get; private set; }

        /// <summary>The name of its view's template.</summary>
        public string Template { get; private set; } = "";

        /// <summary>Its picture.</summary>
        public string Resource { get; private set; } = "";

        /// <summary>Kinds with one ground name share one tiled ground.</summary>
        public string GroundLayer { get; private set; } = "";

        public string TapAnim { get; private set; } = "";

        public string TapFx { get; private set; } = "";

        /// <summary>1: tap and erase animations play on the elements under it too.</summary>
        public int TapUnderLayer { get; private set; }

        public string EraseAnim { get; private set; } = "";

        public string EraseFx { get; private set; } = "";

        public string EraseSound { get; private set; } = "";

        public string MoveSound { get; private set; } = "";

        public int CanSwap { get; private set; }

        public int CanDrop { get; private set; }

        public int CanShuffle { get; private set; }

        public int CanErase { get; private set; }

        /// <summary>1: freezes its cell.</summary>
        public int Frozen { get; private set; }

        /// <summary>2: blasts end at its cell.</summary>
        public int ExploreBlock { get; private set; }

        /// <summary>1: sand cannot spread onto it.</summary>
        public int SpreadBlock { get; private set; }

        /// <summary>1: hides what lies under it.</summary>
        public int HideObject { get; private set; }

        /// <summary>1: what hits it is told to the other layers of its cell.</summary>
        public int PassSameLevelMsg { get; private set; }

        /// <summary>1: what hits it is told to the four neighbors.</summary>
        public int PassNeighborMsg { get; private set; }

        public int CanMatch { get; private set; }

        /// <summary>How urgently planes aim at it, 1 first.</summary>
        public int ErasePriority { get; private set; }

        /// <summary>1: planes may aim at it.</summary>
        public int CanSelect { get; private set; }

        /// <summary>1: takes every message of one effect, not only the first.</summary>
        public int RepeatMsg { get; private set; }

        protected override void Read()
        {
            Id = Named<ZElementName>("id");
            Name = Text("name");
            Group = Named<ZElementGroup>("group");
            Layer = Named<ZElementLayer>("layer");
            Width = Int("width");
            Height = Int("height");
            Level = Int("level");
            EraseColor = Int("erase_color");
            Template = Text("template");
            Resource = Text("resource");
            GroundLayer = Text("ground_layer");
            TapAnim = Text("tap_anim");
            TapFx = Text("tap_fx");
            TapUnderLayer = Int("tap_under_layer");
            EraseAnim = Text("erase_anim");
            EraseFx = Text("erase_fx");
            EraseSound = Text("erase_sound");
            MoveSound = Text("move_sound");
            CanSwap = Int("can_swap");
            CanDrop = Int("can_drop");
            CanShuffle = Int("can_shuffle");
            CanErase = Int("can_erase");
            Frozen = Int("frozen");
            ExploreBlock = Int("explore_block");
            SpreadBlock = Int("spread_block");
            HideObject = Int("hide_object");
            PassSameLevelMsg = Int("pass_same_level_msg");
            PassNeighborMsg = Int("pass_neighbor_msg");
            CanMatch = Int("can_match");
            ErasePriority = Int("erase_priority");
            CanSelect = Int("can_select");
            RepeatMsg = Int("RepeatMsg");
        }
    }
}
