using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Chat;

/// <summary>Tests the Herald's news in the whole game, with its scripts and services.</summary>
public sealed class HeraldTests
{
    private const int BellRinger = 3, MotherFrost = 5;

    [Fact]
    public void The_fall_of_a_boss_is_told_on_the_banner_and_in_the_chat_and_that_of_the_last_leads_to_the_road()
    {
        using var world = new World();
        using (var game = new GameStage())
        {
            GameStage.Until(() => ChatManager.instance.isConnect, "the chat's login");
            var player = ChatPlayerData.Instance!;
            game.Services.Requests.Ask(player.GameUid, new CgWinLevel { Level = BellRinger });
            GameStage.Until(() => IsShown($"The Bell Ringer fell to {player.Name}.", "marquee"), "the banner");
            ChatFrame.Open();
            ClickNews($"The Bell Ringer fell to {player.Name}.");
            Assert.False(StoryHand.IsShown("RoadScreen(Clone)"));
            game.Services.Requests.Ask(player.GameUid, new CgWinLevel { Level = MotherFrost });
            ClickNews($"Mother Frost fell to {player.Name}.");
            GameStage.Until(static () => StoryHand.IsShown("RoadScreen(Clone)"), "the road");
        }
        Assert.Empty(world.Errors);
    }

    private static void ClickNews(string text)
    {
        GameStage.Until(() => Find(text, "other") != null, "the Herald's bubble");
        Find(text, "other")!.Transform.Parent!.Find("bubble")!.SceneObject.Send("OnClick");
    }

    private static bool IsShown(string text, string parent) => Find(text, parent) != null;

    private static Label? Find(string text, string parent) => Cinderhold.Engine.Scenes.FindAll<Label>(includeInactive: false)
        .Find(label => TextMarkup.Strip(label.text) == text && label.Transform.Parent!.Name == parent);
}
