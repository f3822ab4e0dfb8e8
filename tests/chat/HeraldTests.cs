using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Chat;

/// <summary>Tests the Herald's news in the whole game, with its scripts and services.</summary>
public sealed class HeraldTests
{
    private const int BellRinger = 3;

    [Fact]
    public void A_beaten_boss_is_told_on_the_banner_and_in_the_world_channel()
    {
        using var world = new World();
        using (var game = new GameStage())
        {
            GameStage.Until(() => ChatManager.instance.isConnect, "the chat's login");
            var player = ChatPlayerData.Instance!;
            game.Services.Requests.Ask(player.GameUid, new CgWinLevel { Level = BellRinger });
            GameStage.Until(() => IsShown($"The Bell Ringer fell to {player.Name}.", "marquee"), "the banner");
            ChatFrame.Open();
            GameStage.Until(() => IsShown($"The Bell Ringer fell to {player.Name}.", "other"), "the Herald's bubble");
        }
        Assert.Empty(world.Errors);
    }

    private static bool IsShown(string text, string parent) => Cinderhold.Engine.Scenes.FindAll<Label>(includeInactive: false)
        .Any(label => TextMarkup.Strip(label.text) == text && label.Transform.Parent!.Name == parent);
}
