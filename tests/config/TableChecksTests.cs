/*
 * Feeds small faulty tables to TableContent.Pack and compares the complete list of messages it
 * returns, each with file and line. Every case gets a fresh folder with a valid text table and one
 * faulty file. Packing has to go on after a fault, so the test also looks for the written
 * container.
 */
using System.IO;
using Cinderhold.Packer.Tables;
using Xunit;

namespace Cinderhold.Tests.Config;

public class TableChecksTests
{
    /// <summary>
    /// GoodTexts defines the one text key 'a', which the Npc cases can name without causing a
    /// second message.
    /// </summary>
    private const string Npc = "tables/Npc.tsv", Texts = "texts/a.tsv", GoodTexts = "key\tEnglish\tChinese\na\tA {0}\t甲 {0}";

    [Theory]
    [InlineData(Npc, "id\tname\n# a note\n1\ta\n2\tb", "tables/Npc.tsv:4: name names 'b', which is no text")]
    [InlineData(Npc, "id\tname\n1\ta\n1\ta", "tables/Npc.tsv:3: id '1' is taken by tables/Npc.tsv:2")]
    [InlineData(Npc, "id\tname\n\ta", "tables/Npc.tsv:2: the row has no id")]
    [InlineData(Npc, "id\t#note\n1\tx\ty", "tables/Npc.tsv:2: expected at most 2 cells, got 3")]
    [InlineData(Npc, "id\tid\n1\t2", "tables/Npc.tsv:1: column 2 'id' needs a name of its own")]
    [InlineData(Npc, "", "tables/Npc.tsv:1: expected the names of the columns, got nothing")]
    [InlineData(Npc, "id\tZombieGroup\n1\t7|3,8|1",
        "tables/Npc.tsv:2: ZombieGroup names '7', which no row of Zombie is|tables/Npc.tsv:2: ZombieGroup names '8', which no row of Zombie is")]
    [InlineData("tables/Cover_XQB.tsv", "id\tevent\tvalue\n1\t4\tx\n2\t3\tx", "tables/Cover_XQB.tsv:3: value names 'x', which no row of Npc is")]
    [InlineData("tables/GuideGroup_XQB.tsv", "id\tguideType\tguidePara\n1\t2\t12",
        "tables/GuideGroup_XQB.tsv:2: guidePara names the sequence '12', which has no steps")]
    [InlineData(Texts, "key\tEnglish\tChinese\na\tA", "texts/a.tsv:2: 'a' has no Chinese text")]
    [InlineData(Texts, "key\tEnglish\tChinese\na\t{0} of {1}\t{1}", "texts/a.tsv:2: 'a' takes the arguments '0 1' in English, but '1' in Chinese")]
    public void A_fault_is_told_with_its_place(string file, string content, string expected)
    {
        var folder = Directory.CreateTempSubdirectory("cinderhold-");
        try
        {
            // The valid texts are written first, so a case about the text table overwrites them
            // with its own content.
            foreach (var (name, text) in new[] { (Texts, GoodTexts), (file, content) })
            {
                Directory.CreateDirectory(Path.Combine(folder.FullName, Path.GetDirectoryName(name)!));
                File.WriteAllText(Path.Combine(folder.FullName, name), text);
            }
            // Joining all messages makes an unexpected extra one fail the test as well.
            Assert.Equal(expected, string.Join('|', new TableContent().Pack(folder.FullName, Path.Combine(folder.FullName, "out"))));
            Assert.True(File.Exists(Path.Combine(folder.FullName, "out/Config/Common/meta_Main.bytes"))); // and the game can still be looked at
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }
}
