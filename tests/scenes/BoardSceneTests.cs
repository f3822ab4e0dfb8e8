using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Cinderhold.Tests.Match3;
using Xunit;

namespace Cinderhold.Tests.Scenes;

public class BoardSceneTests
{
    [Fact]
    public void A_piece_is_dragged_with_the_mouse()
    {
        using var world = new World();
        using var rules = new Match3Rules();
        var scene = new BoardScene();
        scene.Build();
        world.Step();
        var battle = Cinderhold.Engine.Scenes.FindFirst<BoardGame>()!.Battle;
        battle.Settle();
        var move = battle.Map.GetHintMove().First(hint => !hint.IsTrigger());
        int moves = battle.Runtime.moveLeft;

        Point(move.From, isPressed: true);
        Point(move.To, isPressed: true);
        Point(move.To, isPressed: false);
        battle.Settle();
        Assert.Equal(moves - 1, battle.Runtime.moveLeft);

        void Point(ZCoordinate co, bool isPressed)
        {
            var at = Camera.Main!.WorldToScreen(new Vector3(co.x + 0.5f, co.y + 0.5f, 0));
            Input.Feed(new InputFrame { Pointer = new Vector2(at.X, at.Y), PointerDown = isPressed });
            world.Step();
        }
    }
}
