/*
 * Shows two large figures from templates above a row of five small ones made from skeleton data,
 * and plays clips on them step by step. Play starts the clip with the same number on each figure
 * in the row, so the steps depend on the layout of _board. The steps also build on each other, as
 * the gray effect lasts until the final step takes it back.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows the animated figures of the town and of the board.</summary>
public sealed class SkeletonsScene : VisualScene
{
    /// <summary>
    /// The steps ask for the clips 0, 1 and 2, so each entry needs at least three. The names have
    /// to exist in the figure's data.
    /// </summary>
    private static readonly (string Data, string[] Clips)[] _board =
    [
        ("Dog", ["tilt", "pant", "bark"]), ("Zombie", ["glare", "groan", "hit"]), ("ZombieStrong", ["groan", "glare", "hit"]),
        ("Penguin", ["huanshi", "tiao", "xia"]),
        ("Lantern", ["LookAround", "Fly", "Bounce"]),
    ];

    /// <summary>
    /// The order is that of _board, which Play relies on when it pairs the two.
    /// </summary>
    private readonly List<Skeleton> _figures = [];
    private SkeletonUIRenderer _zombie = null!, _soldier = null!;

    public override string About => "figures of parts that walk, cheer and are hit, and those of the board";

    public override void Build()
    {
        GameAssets.Use();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = 5;
        camera.BackgroundColor = Color.FromHex(0x17343D);
        _zombie = Add("Skeleton/new_monster_body_normal_suolianpangzi", new Vector3(1.3f, 0.4f, 0));
        _soldier = Add("Skeleton/soldier", new Vector3(-1.3f, 0.4f, 0));
        // Subtracting 2 centers a row of five, from x = -2.2 to 2.2. With a sixth entry, the row
        // would reach to 3.3 on the right only.
        for (int i = 0; i < _board.Length; i++)
        {
            var figure = new SceneObject(_board[i].Data).AddComponent<Skeleton>();
            figure.Data = BuiltInAssets.Load<SkeletonData>("Match3/Skeletons/" + _board[i].Data);
            (figure.Transform.Position, figure.Transform.LocalScale) = (new Vector3((i - 2) * 1.1f, -1.5f, 0), new Vector3(0.0075f));
            _figures.Add(figure);
        }
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stand", static () => { }),
        new("walk and cheer", () =>
        {
            // The walk repeats until the next step puts "hit" on the same track, while the other
            // clips play once.
            _zombie.SetAnimation(0, "walk", true);
            _soldier.SetAnimation(0, "cheer", false);
            Play(0);
        }, 0.3f),
        new("hit", () =>
        {
            _zombie.SetAnimation(0, "hit", false);
            Play(1);
        }, 0.15f),
        new("gray", () =>
        {
            _zombie.useGrayEffect = true;
            Play(2);
        }, 0.12f),
        new("in color", () => _zombie.useGrayEffect = false),
    ];

    private void Play(int clip)
    {
        // Zip pairs figures and clips by position and stops at the end of the shorter list, so
        // nothing is played before Build has added the figures.
        foreach (var (figure, (_, clips)) in _figures.Zip(_board)) figure.SetAnimation(0, clips[clip], false);
    }

    private static SkeletonUIRenderer Add(string path, Vector3 place)
    {
        // The path has to lead to an existing template that carries a SkeletonUIRenderer on its
        // top object, since both are taken for granted here.
        var figure = (SceneObject)ResourceFacade.instance.LoadTemplate(path, false)!;
        figure.Transform.Position = place;
        return figure.GetComponent<SkeletonUIRenderer>()!;
    }
}
