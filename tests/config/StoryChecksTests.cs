/*
 * Tests two checks of the game's content, RoadLevelsTellTheirWin and StoriesCanEnd, on a temporary
 * folder that GameData reads as if it were the real one. The first test writes a tiny level and
 * table of its own. The second copies a handful of real files, damages one by replacing text, and
 * expects exactly one message about it. Both delete their folder in a finally block, so a failed
 * assertion leaves nothing behind.
 */
using System.IO;
using Cinderhold.Packer.Tables;
using Xunit;

namespace Cinderhold.Tests.Config;

public class StoryChecksTests
{
    private const string Behaviours = "tables/PuzzleMiniBehaviour_XQB.tsv", Template = "bundles/Prefabs/Timeline/story_oak.json";
    private const string Timeline = "resources/Timeline/StoryOak.data.json";

    /// <summary>
    /// These are the files copied for StoriesCanEnd, with paths relative to both the content folder
    /// and the copy. A case can only damage a file in this list, because the comparison with broken
    /// happens while copying.
    /// </summary>
    private static readonly string[] Files =
    [
        Behaviours, Template, Timeline, "tables/PuzzleMiniEvent_XQB.tsv", "tables/PuzzleMiniLevel_XQB.tsv",
        "bundles/Prefabs/Effects/Building/fx_story_fire.json",
    ];

    [Fact]
    public void A_story_level_on_the_road_is_told()
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-");
        try
        {
            File.WriteAllText(folder.CreateSubdirectory("match3/levels") + "/oak.json", """{ "levelProperty": { "levelType": 2 } }""");
            // Rows 4 and 131 both use the level oak, yet a single message is expected, so only one
            // of the two ids may be complained about.
            File.WriteAllText(folder.CreateSubdirectory("tables") + "/PuzzleMiniLevel_XQB.tsv", "id\tjson\n4\toak\n131\toak\n");
            Assert.Contains("cannot be won on the road", Assert.Single(new RoadLevelsTellTheirWin().Run(new GameData(folder.FullName))));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    [Theory]
    [InlineData(Behaviours, "story_oak", "story_elm", "'story_elm', which is no template")]
    [InlineData(Behaviours, "story_oak\t1", "story_oak\tone", "a loop of 0 to 3, got 'story_oak' and 'one'")]
    [InlineData(Behaviours, "story_oak\t3", "story_oak\t2", "the battle cannot end")]
    [InlineData(Behaviours, "fx_story_fire", "fx_ice", "names the effect 'fx_ice'")]
    [InlineData(Template, "\"5,6\"", "\"5\"", "expected a loop")]
    [InlineData(Template, "\"followEffect\": \"blast\"", "\"followEffect\": \"bang\"", "'bang', which is no child")]
    [InlineData(Timeline, "OnEnablePuzzle", "OnEnable", "the board stays locked")]
    public void A_story_that_was_broken_is_told(string broken, string good, string bad, string expected)
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-");
        try
        {
            foreach (string file in Files)
            {
                string text = File.ReadAllText(Path.Combine(GameContent.Folder, file)), copy = Path.Combine(folder.FullName, file);
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                // Replace changes all occurrences and does nothing if good is missing. When the
                // real content changes, the texts in the cases must still occur in it, or nothing
                // gets broken.
                File.WriteAllText(copy, file == broken ? text.Replace(good, bad) : text);
            }
            Assert.Contains(expected, Assert.Single(new StoriesCanEnd().Run(new GameData(folder.FullName))));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
