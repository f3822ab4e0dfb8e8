/*
 * Defines the palette, the control styles and the skin of the level editor as static values that
 * are built once and then shared. Many styles are copies of an earlier one with a few values
 * replaced, so a change to Label, Button or Choice carries over to the styles derived from it.
 * Static fields are initialised in the order of the text: a color or style has to stand above the
 * styles that read it, which is why Skin, which gathers several of them, comes last.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>The colors and styles of the level editor: flat controls with cut corners, and a glow for selected ones.</summary>
public static class EditorLook
{
    public static readonly Color Deep = Color.FromHex(0x0F2830), Night = Color.FromHex(0x17343D), Teal = Color.FromHex(0x1F4650);
    public static readonly Color Edge = Color.FromHex(0x4E8F94), Mist = Color.FromHex(0x8FC4B8), Bone = Color.FromHex(0xFFF1CF);
    public static readonly Color Glow = Color.FromHex(0xFFC65A), Wrong = Color.FromHex(0xFF7A5C);

    /// <summary>
    /// Button and Choice read these two during initialisation, so they have to stay above them;
    /// further down they would still be unset when copied.
    /// </summary>
    private static readonly Color _raised = Color.FromHex(0x2E5F69), _hovered = Color.FromHex(0x3C737A);

    public static readonly GuiStyle Label = new()
    {
        FontSize = 18,
        TextColor = Bone,
        NoteColor = Mist,
        Alignment = TextAnchor.MiddleLeft,
        MinHeight = 28,
        PictureSize = 22,
    };

    public static readonly GuiStyle TwoLines = Label with { IsNoteBelow = true };
    public static readonly GuiStyle RowName = TwoLines with { FontSize = 12, NoteSize = 12 };
    /// <summary>
    /// MinHeight 0 cancels the 28 inherited from Label. Paragraph and Status pass this on, so none
    /// of the three sets a least height.
    /// </summary>
    public static readonly GuiStyle Quiet = Label with { FontSize = 14, TextColor = Mist, MinHeight = 0 };
    public static readonly GuiStyle Paragraph = Quiet with { Wraps = true, Alignment = TextAnchor.UpperLeft };
    public static readonly GuiStyle Status = Paragraph with { FontSize = 15, TextColor = Bone, Alignment = TextAnchor.MiddleLeft };
    public static readonly GuiStyle Heading = Label with { TextColor = Glow };
    public static readonly GuiStyle PanelHead = Heading with { Face = Teal, Cut = 6, Padding = new Vector2(10, 0), MinHeight = 34 };

    /// <summary>
    /// Face and OnFace are the same color, so a button that is on differs only by its glowing edge
    /// and text. Styles derived from this one keep that unless they replace the On values.
    /// </summary>
    public static readonly GuiStyle Button = Label with
    {
        FontSize = 19,
        Alignment = TextAnchor.MiddleCenter,
        Face = _raised,
        HoverFace = _hovered,
        OnFace = _raised,
        OnEdge = Glow,
        OnTextColor = Glow,
        Cut = 6,
        Padding = new Vector2(8, 0),
        MinHeight = 32,
    };

    public static readonly GuiStyle TallButton = Button with { IsNoteBelow = true, Padding = new Vector2(10, 2) };

    /// <summary>The most important button of a screen.</summary>
    public static readonly GuiStyle MainButton =
        TallButton with { Face = Color.FromHex(0xF26B2A), HoverFace = Color.FromHex(0xFF8A2B), NoteColor = Bone };

    /// <summary>
    /// The hover face equals the inherited OnFace. The edge and text color therefore have to tell a
    /// selected entry from one under the pointer.
    /// </summary>
    public static readonly GuiStyle Choice = Button with { Face = Teal, HoverFace = _raised };
    public static readonly GuiStyle TallChoice = Choice with { IsNoteBelow = true };
    /// <summary>
    /// A picture of 46 in a height of at least 54 leaves 8 to spare.
    /// </summary>
    public static readonly GuiStyle Tile = TallChoice with { Alignment = TextAnchor.MiddleLeft, PictureSize = 46, MinHeight = 54 };
    public static readonly GuiStyle ListEntry = Choice with { FontSize = 16, Alignment = TextAnchor.MiddleLeft, MinHeight = 30 };

    public static readonly GuiStyle Toggle = Label with { Face = Night, Edge = Edge, OnFace = Glow, Cut = 3 };
    public static readonly GuiStyle TallToggle = Toggle with { IsNoteBelow = true };
    public static readonly GuiStyle GoalToggle = TallToggle with { FontSize = 14, NoteColor = Bone };
    public static readonly GuiStyle HeadToggle = Toggle with { TextColor = Glow };

    public static readonly GuiStyle Field = Label with { Face = Deep, Edge = Edge, OnEdge = Glow, Cut = 4, Padding = new Vector2(6, 0) };
    /// <summary>
    /// Both edges are replaced: with Edge alone, the OnEdge inherited from Field would still show
    /// Glow in the on state.
    /// </summary>
    public static readonly GuiStyle WrongField = Field with { Edge = Wrong, OnEdge = Wrong };
    public static readonly GuiStyle Report = Field with { FontSize = 14, Alignment = TextAnchor.UpperLeft, Padding = new Vector2(6, 4) };

    public static readonly GuiStyle Bar = new() { Face = Teal, Padding = new Vector2(8, 5), Gap = 8 };
    public static readonly GuiStyle Ground = new() { Face = Deep, Gap = 0 };
    public static readonly GuiStyle Margin = Ground with { Padding = new Vector2(4), Gap = 8 };
    public static readonly GuiStyle Panel = new() { Face = Night, Cut = 6, Padding = new Vector2(6) };
    public static readonly GuiStyle Box = new() { Face = Color.FromHex(0x1B3D47), Cut = 4, Padding = new Vector2(4) };
    public static readonly GuiStyle Stripe = Box with { Padding = new Vector2(2, 0) };
    public static readonly GuiStyle Spaced = new() { Gap = 12 };
    public static readonly GuiStyle Indented = new() { Padding = new Vector2(8, 0), Gap = 2 };

    /// <summary>
    /// Left of each equals sign stands a member of the skin, right of it a field of this class. The
    /// names do not always pair up: the skin's Box takes Panel, and its Bar is a separate style
    /// made here.
    /// </summary>
    public static readonly GuiSkin Skin = new()
    {
        Label = Label,
        Button = Button,
        Toggle = Toggle,
        TextField = Field,
        Box = Panel,
        Bar = new() { Face = Deep, OnFace = Edge, Cut = 3 },
        Window = TwoLines with
        {
            Face = Night,
            Edge = Edge,
            Cut = 6,
            Padding = new Vector2(16),
            Gap = 0,
            NoteSize = 18,
            Wraps = true,
            Alignment = TextAnchor.UpperLeft,
        },
        Shade = Deep.WithAlpha(0.7f),
    };

    /// <summary>Returns the editor's own picture for an element or group that is not visible in a battle; null for all others.</summary>
    public static Sprite? Icon(string name) => BuiltInAssets.Load<SpriteAtlas>("Editor/Icons")?.GetSprite(name);
}
