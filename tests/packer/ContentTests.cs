using Cinderhold.Engine;
using Cinderhold.Packer;
using Xunit;

namespace Cinderhold.Tests.Packer;

public sealed class ContentTests
{
    [Fact]
    public void The_game_s_content_has_no_faults() => Assert.Empty(Program.Pack(Repository.PathOf("content"), Folders.Packaged));
}
