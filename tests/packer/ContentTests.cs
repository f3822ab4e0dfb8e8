/*
 * Runs the packer on the game's own content, which must give no faults, and on a single drawing
 * whose packed file is then damaged. The second test goes through Stamp, which tells whether the
 * packed output still holds, and then packs again.
 */
using System.IO;
using Cinderhold.Engine;
using Cinderhold.Packer;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Packer;

public sealed class ContentTests
{
    [Fact]
    public void The_game_s_content_has_no_faults()
    {
        // Packed into a copy, since other processes read the packed content meanwhile. What has not changed is not drawn again.
        var copy = Directory.CreateTempSubdirectory("cinderhold-packed-");
        foreach (string file in Directory.EnumerateFiles(Folders.Packaged, "*", SearchOption.AllDirectories))
        {
            // The relative path is kept, so the packer meets the earlier results under the names
            // it gave them.
            string to = Path.Combine(copy.FullName, Path.GetRelativePath(Folders.Packaged, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to);
        }
        Assert.Empty(Program.Pack(Repository.PathOf("content"), copy.FullName));
        copy.Delete(recursive: true);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_packed_file_that_was_cut_or_deleted_is_made_again(bool isDeleted)
    {
        using var content = new PackedContent(("art/dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4' viewBox='0 0 4 4'/>"));
        var stamp = new Stamp(content.Folder, content.Output);
        // An empty list records a packing without faults, so Faults() is not null here. Null,
        // further down, means that the output no longer matches and nothing can be said without
        // packing again.
        stamp.Set([]);
        Assert.NotNull(stamp.Faults());
        string file = Assert.Single(Directory.GetFiles(Path.Combine(content.Output, "resources/art")));
        var whole = File.ReadAllBytes(file);
        if (isDeleted) File.Delete(file);
        else File.WriteAllBytes(file, whole[..10]);

        Assert.Null(stamp.Faults());
        content.Pack();
        Assert.Equal(whole, File.ReadAllBytes(file));
    }
}
