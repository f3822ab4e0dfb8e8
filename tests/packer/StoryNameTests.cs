/*
 * Checks that the names by which story clips, tables and screens refer to each other are followed,
 * and that a broken one is told. A small story in which the names agree is written out with one
 * piece of text replaced, and the rule StoryNamesExist is run on that folder directly.
 */
using Cinderhold.Packer;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Packer;

public sealed class StoryNameTests
{
    /// <summary>
    /// The links run across files: the clips' "watch" is a reference in GateScene, "cry" a text,
    /// talkGroup 20 a groupID in the dialogue table. Guide 110 leads to its table row, and that
    /// row's "arrival" to the object with the timeline. "Banner/build" is a screen and a button in
    /// it. The talkGroup 9100003 has no row, yet it is not told.
    /// </summary>
    private static readonly (string File, string Text)[] _story =
    [
        ("bundles/Prefabs/Story/GateScene.json", """
            { "children": [{ "name": "arrival", "TimelineDirector": { "asset": "Clips", "references": [["watch", "."]] } }] }
            """),
        ("resources/Clips.data.json", """
            { "type": "TimelineAsset", "tracks": [{ "clips": [
              { "asset": { "type": "BubbleClip", "followObj": "watch", "dialogContent": "cry" } },
              { "asset": { "type": "CycleClip", "behavior": { "circleDatas": [["listen", 1, 2]] } } },
              { "asset": { "type": "DialogClip", "talkGroup": 20, "eventParam": "listen" } },
              { "asset": { "type": "DialogClip", "talkGroup": 9100003 } },
              { "asset": { "type": "TimelineChoiceButtonClip", "guideTimelineIdsB": ["110"] } },
              { "asset": { "type": "TimeMachineClip", "markerLabel": "here", "markerToJumpTo": "here" } } ] }] }
            """),
        ("resources/Banner.json", """{ "children": [{ "name": "build" }] }"""),
        ("texts/story.tsv", "key\tEnglish\ncry\tHelp!\n"),
        ("tables/StoryDialogue_XQB.tsv", "id\tgroupID\n2001\t20\n"),
        ("tables/GuideGroup_XQB.tsv", "id\tguideType\tguidePara\n110\t5\tarrival\n"),
        ("tables/GuideSequence_XQB.tsv", "id\tClickBtnName\n1001\tBanner/build\n"),
    ];

    /// <summary>
    /// The replaced text must stand on one side of a link only. That is why "cry" is sought with
    /// its tab: the table's key changes, while the clip goes on asking for 'cry'.
    /// </summary>
    [Theory]
    [InlineData("[[\"watch\"", "[[\"guard\"", "named 'watch'")]
    [InlineData("cry\t", "call\t", "there is no text 'cry'")]
    [InlineData("[[\"listen\"", "[[\"hear\"", "there is no cycle 'listen'")]
    [InlineData("2001\t20", "2001\t21", "there is no dialogue '20'")]
    [InlineData("110\t", "111\t", "there is no guide '110'")]
    [InlineData("\"markerLabel\": \"here\"", "\"markerLabel\": \"there\"", "there is no marker 'here'")]
    [InlineData("\tarrival", "\tparting", "has no timeline 'parting'")]
    [InlineData("Banner/build", "Banner/raze", "no screen has the button 'Banner/raze'")]
    [InlineData("Banner/build", "Flag/build", "no screen has the button 'Flag/build'")]
    public void A_name_that_leads_nowhere_is_told(string good, string bad, string expected)
    {
        using var content = new PackedContent();
        foreach (var (file, text) in _story) content.Write(file, text.Replace(good, bad));
        // Nothing is packed after the files are written, so faults of other rules cannot get in
        // among these.
        var faults = new StoryNamesExist().Run(new Content(content.Folder, new Classes()));
        Assert.Contains(expected, Assert.Single(faults).ToString());
    }
}
