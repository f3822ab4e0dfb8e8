namespace Cinderhold;

/// <summary>The table of element kinds and their properties. A flag is set only by the value 1.</summary>
public sealed class ZTableM3Element() : ZTableReader<ZElementName, ZTableM3Element.Entry>(TAB_FILE_DATA)
{
    public const string TAB_FILE_DATA = "m3_element";

    protected override ZElementName IdOf(Entry entry) => entry.Id;

    public sealed class Entry : ZTableRow
    {
        public ZElementName Id { get; private set; }

        public string Name { get; private set; } = "";

        /// <summary>The group, which determines the reactions to messages and swaps.</summary>
        public ZElementGroup Group { get; private set; }

        public ZElementLayer Layer { get; private set; }

        public int Width { get; set; }

        public int Height { get; set; }

        /// <summary>The number of hits that the element takes.</summary>
        public int Level { get; set; }

        /// <summary>The color as a <see cref="ZEraseElementColor"/>.</summary>
        public int EraseColor { get; private set; }

        /// <summary>The name of the view's template.</summary>
        public string Template { get; private set; } = "";

        /// <summary>The name of the element's image.</summary>
        public string Resource { get; private set; } = "";

        /// <summary>The name of the ground. Neighboring elements with the same name share one tiled ground.</summary>
        public string GroundLayer { get; private set; } = "";

        public string TapAnim { get; private set; } = "";

        public string TapFx { get; private set; } = "";

        /// <summary>1: tap and clear animations are also played on the elements below it.</summary>
        public int TapUnderLayer { get; private set; }

        public string EraseAnim { get; private set; } = "";

        public string EraseFx { get; private set; } = "";

        public string EraseSound { get; private set; } = "";

        public string MoveSound { get; private set; } = "";

        public int CanSwap { get; private set; }

        public int CanDrop { get; private set; }

        public int CanShuffle { get; private set; }

        public int CanErase { get; private set; }

        /// <summary>1: the element freezes its cell.</summary>
        public int Frozen { get; private set; }

        /// <summary>2: blasts end at the element's cell.</summary>
        public int ExploreBlock { get; private set; }

        /// <summary>1: sand can't spread onto the element.</summary>
        public int SpreadBlock { get; private set; }

        /// <summary>1: the element hides everything below it.</summary>
        public int HideObject { get; private set; }

        /// <summary>1: messages to the element are also sent to the other layers of its cell.</summary>
        public int PassSameLevelMsg { get; private set; }

        /// <summary>1: messages to the element are also sent to the four neighboring cells.</summary>
        public int PassNeighborMsg { get; private set; }

        public int CanMatch { get; private set; }

        /// <summary>The priority as a target of planes; 1 is the highest.</summary>
        public int ErasePriority { get; private set; }

        /// <summary>1: planes can aim at the element.</summary>
        public int CanSelect { get; private set; }

        /// <summary>1: the element accepts all messages of an effect instead of only the first.</summary>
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
