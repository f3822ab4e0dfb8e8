/*
 * Checks what the packer says about mistakes in content: the wording, the file and the line. Most
 * tests write a few small files into a PackedContent and compare its Faults, which are there once
 * it is constructed. Those about names used in the game's code build a Content over a folder
 * instead and ask its Names for FaultsOfCode, since these faults belong to a class and not to a
 * line of a file. The last test packs twice to see that faults do not vanish.
 */
using System.Linq;
using Cinderhold.Packer;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Packer;

public sealed class FaultTests
{
    [Theory]
    [InlineData("resources/T.json", "{\n  \"Everything\": { \"titel\": \"x\" } }", "resources/T.json:2: Everything has no member 'titel'")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"words\": [] } }", "resources/T.json:1: Everything has no member 'words', but '_words'")]
    [InlineData("resources/T.json", "{\n\n  \"Evrything\": {} }", "resources/T.json:3: no component is named Evrything")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"small\": 256 } }", "resources/T.json:1: expected a whole number (Byte), got 256")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"small\": 1.5 } }", "resources/T.json:1: expected a whole number (Byte), got 1.5")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"tint\": \"red\" } }",
        "resources/T.json:1: expected a color as \"#RRGGBB\" or \"#RRGGBBAA\", got \"red\"")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"ease\": \"Bouncy\" } }", "resources/T.json:1: expected one of Linear, InSine")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"icon\": \"art/flame\" } }", "resources/T.json:1: there is no Sprite 'art/flame'")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"icon\": \"Note\" } }",
        "resources/T.json:1: there is no Sprite 'Note'; did you mean resources/Note.txt")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"child\": \"@lid\" } }", "resources/T.json:1: no object here is meant by '@lid'")]
    [InlineData("resources/T.json", "{ \"Everything\": { \"paint\": \"./lid\" } }", "resources/T.json:1: no object here is meant by './lid'")]
    [InlineData("resources/T.json", "{ \"id\": \"a\", \"children\": [{ \"id\": \"a\" }] }", "resources/T.json:1: the id 'a' is taken by another object")]
    [InlineData("resources/T.json", "{ \"layer\": \"Sky\" }", "resources/T.json:1: no layer is \"Sky\"")]
    [InlineData("resources/T.json", "{ \"SpriteRenderer\": { \"sortingLayerName\": \"Efect\" } }", "resources/T.json:1: no sorting layer is \"Efect\"")]
    [InlineData("resources/T.json", "{ \"children\": { \"name\": \"a\" } }", "resources/T.json:1: expected a list, got an object")]
    [InlineData("resources/T.json", "{ \"SpriteRenderer\": \"art/flame\" }", "resources/T.json:1: expected an object, got \"art/flame\"")]
    [InlineData("resources/T.json", "{ \"active\": 0 }", "resources/T.json:1: expected true or false, got 0")]
    [InlineData("resources/T.json", "{ \"Camera\": { \"enabled\": \"no\" } }", "resources/T.json:1: expected true or false, got \"no\"")]
    [InlineData("resources/T.json", "{ \"sise\": 1 }", "resources/T.json:1: an object has no 'sise'")]
    [InlineData("resources/T.json", "{ \"from\": \"T\" }", "resources/T.json:1: this template begins with itself")]
    [InlineData("resources/T.json", "{\n  \"name\": \"a\"\n  \"active\": true }", "resources/T.json:3: '\"' is invalid after a value")]
    [InlineData("resources/T.json", "{ \"name\": \"a\", \"name\": \"b\" }", "resources/T.json:1: \"name\" is here twice")]
    [InlineData("resources/T.json", "{ \"Button\": { \"onClick\": [{ \"target\": \".\", \"methodName\": \"OnNothing\" }] } }",
        "resources/T.json:1: Button has no method 'OnNothing' to call")]
    [InlineData("resources/M.material.json", "{ \"shader\": \"Sprites/Nothing\" }", "resources/M.material.json:1: there is no shader \"Sprites/Nothing\"")]
    [InlineData("resources/M.material.json", "{ \"shader\": \"Engine/Sprite\", \"keywords\": \"GREY\" }",
        "resources/M.material.json:1: expected a list, got \"GREY\"")]
    [InlineData("resources/R.target.json", "{ \"width\": 64 }", "resources/R.target.json:1: a target needs a \"height\"")]
    [InlineData("resources/R.target.json", "{ \"width\": 64,\n \"height\": 9000 }", "resources/R.target.json:2: expected 1 to 4096 pixels, got 9000")]
    [InlineData("resources/R.target.json", "{ \"width\": 64, \"height\": 64, \"format\": 9 }", "resources/R.target.json:1: expected one of Rgba32, R8")]
    [InlineData("resources/R.target.json", "{ \"width\": 64, \"height\": 64, \"deep\": true }", "resources/R.target.json:1: a target has no 'deep'")]
    [InlineData("resources/A.atlas.json", "{ \"art\": [\"art/pieces/*\"] }", "resources/A.atlas.json:1: there is no drawing \"art/pieces/*\"")]
    [InlineData("resources/P.art.json", "{ \"art\": \"art/pieces/x\" }", "resources/P.art.json:1: there is no drawing \"art/pieces/x\"")]
    [InlineData("resources/D.data.json", "{ \"type\": \"Tent\" }", "resources/D.data.json:1: no asset class is named Tent")]
    [InlineData("resources/S.wav", "RIFF", "resources/S.wav: resources/S.wav, byte 0: expected a WAV file")]
    [InlineData("resources/Shaders/Lake.glsl", "#pragma shader Sea", "resources/Shaders/Lake.glsl:1: it calls itself 'Sea', but lies at 'Shaders/Lake'")]
    [InlineData("resources/Shaders/Lake.glsl", "#pragma shader Lake\n#pragma queue late", "resources/Shaders/Lake.glsl:2: expected a number, got late")]
    [InlineData("art/x.svg", "<svg xmlns='http://www.w3.org/2000/svg'>\n<path></svg>", "art/x.svg:2: The 'path' start tag")]
    [InlineData("bundles/b/Note.txt", "another", "bundles/b/Note.txt: bundles/a/Note.txt has the same name and kind")]
    public void A_fault_is_told_with_its_file_and_line(string file, string text, string expected)
    {
        // The two notes are there for the rows that need them: one is offered as a guess for the
        // Sprite 'Note', the other clashes with bundles/b/Note.txt. Between themselves they are no
        // fault, although they share name and kind, for one lies in resources and the other in
        // bundles.
        using var content = new PackedContent(("resources/Note.txt", "x"), ("bundles/a/Note.txt", "x"), (file, text));
        // Single also demands that one mistake brings no further faults after it. Only the
        // beginning is compared, so lists of allowed names may grow at their end.
        Assert.StartsWith(expected, Assert.Single(content.Faults));
    }

    /// <summary>
    /// A sprite is looked up by way of its atlas: "Kit" is the template Kit.json, whose WidgetAtlas
    /// names KitSprites, which holds the drawing art/glow. So 'other' is told although
    /// More.atlas.json has it. The Button names no atlas, and its fault names none either. The last
    /// row is the correct one and shows that 'Glow' finds art/glow.
    /// </summary>
    [Theory]
    [InlineData("""{ "SpriteWidget": { "atlas": "Kit", "spriteName": "glwo" } }""", "sprite 'glwo' in resources/KitSprites.atlas.json")]
    [InlineData("""{ "SpriteWidget": { "atlas": "Kit", "spriteName": "other" } }""", "sprite 'other' in resources/KitSprites.atlas.json")]
    [InlineData("""{ "Button": { "spriteWhenPressed": "glwo" } }""", "sprite 'glwo'")]
    [InlineData("""{ "LanguageString": { "LanguageKey": "title_plya" } }""", "text 'title_plya'")]
    [InlineData("""{ "SkeletonUIRenderer": { "animationName": "idel" } }""", "clip 'idel'")]
    [InlineData("""{ "SpriteWidget": { "atlas": "Kit", "spriteName": "Glow" }, "LanguageString": { "LanguageKey": "title_play" } }""", null)]
    public void A_misspelt_name_in_a_template_is_told(string template, string? missing)
    {
        using var content = new PackedContent(
            ("art/glow.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4' viewBox='0 0 4 4'/>"),
            ("resources/KitSprites.atlas.json", """{ "art": ["art/glow"] }"""),
            ("resources/More.atlas.json", """{ "sprites": { "other": "art/glow" } }"""),
            ("resources/Kit.json", """{ "WidgetAtlas": { "sprites": "KitSprites" } }"""),
            ("texts/title.tsv", "key\tEnglish\ntitle_play\tPlay\n"),
            ("resources/T.json", template));
        // The whole list is compared, so the helper files around the template must be free of
        // faults too.
        Assert.Equal(missing == null ? [] : [$"resources/T.json:1: there is no {missing}"], content.Faults);
    }

    /// <summary>
    /// The content lies in "nothing" and so offers no names, which leaves the names found in the
    /// code without a match. The list is long, so the test looks for one fault that has both the
    /// name and the class that uses it.
    /// </summary>
    [Theory]
    [InlineData("text 'title_mend_ask'", "Title")] // the scripts, too
    [InlineData("text 'minipuzzleTopTips01'", "ZEraseNormalBattleView")] // through a helper
    [InlineData("text 'TID_UI_MULTIPLY_COINS_DESC_2'", "ZM3GameTargetDisplayDialog")] // one of two, through a variable
    [InlineData("text 'town_category_...'", "BuildWindow")] // put together: by its beginning
    [InlineData("clip 'ticket_reduce'", "ZEraseNormalBattleView")]
    [InlineData("sound 'music_title'", "Title")]
    [InlineData("template 'UI/TitleScreen'", "TitleScreen")]
    [InlineData("part 'notNow' in any skin", "BuildRow")]
    public void A_name_in_the_code_is_told_when_the_content_lacks_it(string name, string where) =>
        Assert.Contains(new Content("nothing", new Classes()).Names.FaultsOfCode(), fault => fault.Contains(name) && fault.Contains(where));

    /// <summary>
    /// The screen's own skin has just the part "play", while Other.json has whichever part the row
    /// asks about. A part found only in that other skin must still be told, and "play" must not be.
    /// </summary>
    [Theory]
    [InlineData("UI/TitleScreen", "TitleScreen", "play", false)]
    [InlineData("UI/TitleScreen", "TitleScreen", "account", true)] // through two helpers
    [InlineData("UI/Chat/ChatChoice", "ChatChoiceWindow", "choices", true)] // a list of parts
    [InlineData("UI/Chat/ChatChoice", "ChatChoiceWindow", "returnBtn", true)] // the base class asks for it
    public void A_part_that_a_screen_asks_for_must_be_in_its_own_skin(string template, string screen, string part, bool isTold)
    {
        // In the second text two dollar signs make {{part}} the inserted value, so the single
        // braces of the JSON can stay as they are.
        using var content = new PackedContent(
            ($"bundles/Prefabs/{template}.json", """{ "ScriptViewSkin": { "singlePropList": [["play", "."]] } }"""),
            ("resources/Other.json", $$"""{ "ScriptViewSkin": { "singlePropList": [["{{part}}", "."]] } }"""));
        string fault = $"{screen}: there is no part '{part}' in the skin of bundles/Prefabs/{template}.json";
        Assert.Equal(isTold, new Content(content.Folder, new Classes()).Names.FaultsOfCode().Contains(fault));
    }

    [Fact]
    public void All_parts_of_a_row_must_be_in_one_skin()
    {
        // Together the two skins have all three parts, but neither has them alone. The fault is
        // told against Row.json, which has two of them, and not against Other.json, which has one.
        using var content = new PackedContent(
            ("bundles/Prefabs/Row.json", """{ "ScriptViewSkin": { "singlePropList": [["build", "."], ["cost", "."]] } }"""),
            ("bundles/Prefabs/Other.json", """{ "ScriptViewSkin": { "singlePropList": [["notNow", "."]] } }"""));
        Assert.Contains("BuildRow: there is no part 'notNow' in the skin of bundles/Prefabs/Row.json",
            new Content(content.Folder, new Classes()).Names.FaultsOfCode());
    }

    [Fact]
    public void All_faults_are_told_at_once_and_again_until_they_are_mended()
    {
        using var content = new PackedContent(
            ("resources/A.json", "{ \"Everything\": { \"one\": 1,\n \"two\": 2 } }"),
            ("art/bad.svg", "<svg"),
            ("resources/Atlas.atlas.json", "{ \"art\": [\"art/gone\"] }"));
        // The order counts: by path, then by line. A.json appears twice because both of its
        // unknown members are told, and its faults do not keep the packer from going on to the
        // atlas.
        string[] files = ["art/bad.svg:1", "resources/A.json:1", "resources/A.json:2", "resources/Atlas.atlas.json:1"];
        // What stands before the first ": " is the file and line. Distinct is needed as one place
        // may have several faults.
        Assert.Equal(files, content.Faults.Select(fault => fault.Split(": ")[0]).Distinct());
        // Nothing has changed since the first packing, so files that are skipped as unchanged must
        // still have their old faults told.
        content.Pack();
        Assert.Equal(files, content.Faults.Select(fault => fault.Split(": ")[0]).Distinct());
    }
}
