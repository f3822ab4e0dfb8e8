using Xunit;

namespace Cinderhold.Tests.Config;

public class GameContentTests
{
    [Fact]
    public void The_game_s_tables_and_texts_have_no_fault() =>
        Assert.True(GameContent.Faults.Length == 0, string.Join('\n', GameContent.Faults)); // so that all of them are shown
}
