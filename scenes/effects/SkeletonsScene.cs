using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Figures of parts that play their clips.</summary>
public sealed class SkeletonsScene : VisualScene
{
    private SkeletonUIRenderer _zombie = null!, _soldier = null!;

    public override string About => "figures of parts that walk, cheer and are hit";

    public override void Build()
    {
        GameAssets.Use();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        (camera.Orthographic, camera.OrthographicSize, camera.BackgroundColor) = (true, 5, Color.FromHex(0x17343D));
        _zombie = Add("Skeleton/new_monster_body_normal_suolianpangzi", new Vector3(1.3f, -1.5f, 0));
        _soldier = Add("Skeleton/soldier", new Vector3(-1.3f, -1.5f, 0));
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stand", static () => { }),
        new("walk and cheer", () =>
        {
            _zombie.SetAnimation(0, "walk", true);
            _soldier.SetAnimation(0, "cheer", false);
        }),
        new("hit", () => _zombie.SetAnimation(0, "hit", false)),
        new("gray", () => _zombie.useGrayEffect = true),
        new("in color", () => _zombie.useGrayEffect = false),
    ];

    private static SkeletonUIRenderer Add(string path, Vector3 place)
    {
        var figure = (SceneObject)ResourceFacade.instance.LoadTemplate(path, false)!;
        figure.Transform.Position = place;
        return figure.GetComponent<SkeletonUIRenderer>()!;
    }
}
