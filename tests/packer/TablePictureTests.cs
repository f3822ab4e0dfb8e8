/*
 * Checks that table rows name templates and sprites that exist. The town's tables are tested by
 * running their rule, RowsHaveTheirPictures, on the content folder; the match-3 tables go through
 * the whole packer, so file and line are compared as well.
 */
using System.Linq;
using Cinderhold.Packer;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Packer;

public sealed class TablePictureTests
{
    /// <summary>
    /// Both icons exist, each in an atlas of its own, so the last two rows fail only because a
    /// table must find its icon in the right one. The second building names a template that does
    /// not exist, but its display is 0 and it is never told.
    /// </summary>
    [Theory]
    [InlineData("build_well", "icon_well", "icon_dead", null)]
    [InlineData("build_wel", "icon_well", "icon_dead", "model names 'build_wel', which is no template in Prefabs/CityBuilding/Buildings/")]
    [InlineData("build_well", "icon_dead", "icon_dead", "icon names 'icon_dead', which is no icon in Atlas/Building")]
    [InlineData("build_well", "icon_well", "icon_well", "icon names 'icon_well', which is no icon in Atlas/Icon01")]
    public void A_row_without_its_picture_is_told(string model, string icon, string head, string? expected)
    {
        using var content = new PackedContent(
            ("art/flame.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4' viewBox='0 0 4 4'/>"),
            ("bundles/Prefabs/CityBuilding/Buildings/build_well.json", "{}"),
            ("bundles/Atlas/Building.atlas.json", """{ "sprites": { "icon_well": "art/flame" } }"""),
            ("bundles/Atlas/Icon01.atlas.json", """{ "sprites": { "icon_dead": "art/flame" } }"""),
            ("tables/Building_XQB.tsv", $"id\tdisplay\tmodel\ticon\n1\t1\t{model}\t{icon}\n2\t0\tunused\ticon_well\n"),
            ("tables/Npc.tsv", $"id\ticon\n1\t{head}\n"));
        // A fault is cut down to what follows its last ": ", leaving out the place.
        var faults = new RowsHaveTheirPictures().Run(new Content(content.Folder, new Classes())).Select(fault => $"{fault}".Split(": ")[^1]);
        Assert.Equal(expected == null ? [] : [expected], faults);
    }

    [Theory]
    [InlineData("Plain", "WOOD_1", "WOOD_1", null)]
    [InlineData("Plan", "WOOD_1", "WOOD_1", "m3_element.json:2: template names 'Plan', which is no template in Match3/Templates/Element/")]
    [InlineData("Plain", "WOD_1", "WOOD_1", "m3_element.json:2: resource names 'WOD_1', which is no sprite in Match3/SpriteAtlas/Elements")]
    [InlineData("Plain", "WOOD_1", "WOD_1", "m3_goal.json:1: resource names 'WOD_1', which is no sprite in Match3/SpriteAtlas/Elements")]
    public void An_obstacle_or_goal_without_its_picture_is_told(string template, string picture, string goal, string? expected)
    {
        using var content = new PackedContent(
            ("art/planks.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4' viewBox='0 0 4 4'/>"),
            ("resources/Match3/SpriteAtlas/Elements2.atlas.json", """{ "sprites": { "WOOD_1": "art/planks" } }"""),
            ("resources/Match3/Templates/Element/Plain.json", "{}"),
            ("match3/tables/m3_element.json",
                $"[{{ \"id\": \"EMPTY\" }},\n{{ \"id\": \"WOOD_1\", \"template\": \"{template}\", \"resource\": \"{picture}\" }}]"),
            ("match3/tables/m3_goal.json", $$"""[{ "id": "WOOD", "resource": "{{goal}}" }]"""));
        Assert.Equal(expected == null ? [] : ["match3/tables/" + expected], content.Faults);
    }
}
