/*
 * Fills the grid with four examples of movement: an object that flies to a target, a pile that
 * bounces, a camera that follows and a camera that shakes. All four are set up at once, but their
 * triggers are registered with Later, so that they start together in the second step. The follower
 * has a camera of its own, while the quake shakes the main camera and thus the picture of the
 * whole grid.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows components that move objects and cameras.</summary>
public sealed class FollowersScene : ComponentGrid
{
    public override string About => "a coin that flies home, a pile, a camera that follows, and a quake";

    /// <summary>
    /// The flight may take longer than the common steps, so one more step without an action gives
    /// the coin time to arrive.
    /// </summary>
    public override IEnumerable<SceneStep> Steps => [.. base.Steps, new("the coin is home", static () => { }, 3)];

    protected override void AddPlaces()
    {
        AddHomecoming();
        AddPile();
        AddFollower();
        AddQuake();
    }

    private void AddHomecoming()
    {
        var place = Place("FlyDropResource");
        var purse = Picture(place, "art/ui/icon-heart", 0.9f, 0).Transform;
        var dropped = Picture(place, "art/ui/icon-coin", -0.9f, 0, 0.6f).AddComponent<FlyDropResource>();
        // The coin gets its target only now. It then has 1.8 units to fly, from -0.9 to 0.9.
        Later(() => dropped.SetFollowTarget(purse));
    }

    /// <summary>
    /// Adds a pile whose pieces bounce along the z axis, which points upward on the map. The pile is rotated, so that they also
    /// bounce upward in this scene.
    /// </summary>
    private void AddPile()
    {
        var pile = Place("ResPileAnim").AddComponent<ResPileAnim>();
        // The turn by -90 degrees about x makes the floor's z axis point up in the scene. The
        // scale of 80 enlarges everything below it, which is why the pieces have such small
        // measures.
        var floor = new SceneObject("floor").Transform;
        floor.SetParent(pile.Transform, keepWorldPlacement: false);
        (floor.LocalEulerAngles, floor.LocalScale) = (new Vector3(-90, 0, 0), new Vector3(80));
        for (int i = 0; i < 6; i++)
        {
            var piece = new SceneObject("piece").Transform;
            piece.SetParent(floor, keepWorldPlacement: false);
            // The six pieces are centred around 0. After the floor's scale they are 0.4 apart,
            // from -1 to 1, and each coin is 0.4 high.
            piece.LocalPosition = new Vector3((i - 2.5f) * 0.005f, 0, 0);
            var coin = Picture(piece, "art/ui/icon-coin", 0, 0, 0.005f);
            // Cancels the turn of the floor, so that the coin faces the camera again.
            coin.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
            pile.res!.Add(piece);
        }
        Later(pile.PlayPileAnim);
    }

    /// <summary>Adds a second camera that follows a coin. Its picture is in the lower right corner.</summary>
    private void AddFollower()
    {
        var coin = Picture(Place("CustomSmoothFollow"), "art/ui/icon-coin", -0.8f, 0).Transform;
        var eye = new SceneObject("eye").AddComponent<Camera>();
        eye.Depth = 1;
        // The values are shares of the screen. 0.74 and 0.25 add up to 0.99, which leaves the same
        // margin of 0.01 on the right as at the bottom.
        eye.ViewportRect = new Rect(0.74f, 0.01f, 0.25f, 0.14f);
        eye.BackgroundColor = UiKit.Deep;
        eye.FieldOfView = 40;
        var follow = eye.AddComponent<CustomSmoothFollow>();
        follow.target = coin;
        follow.distance = 4;
        follow.height = 1;
        // The coin jumps by 1.6 units at once, so that the second camera visibly has to catch up.
        Later(() => coin.LocalPosition = new Vector3(0.8f, 0, 0));
    }

    private void AddQuake()
    {
        var place = Place("Rotato_OBJ", "ShakeEffect");
        Picture(place, "art/effects/saw", 0, 0).AddComponent<Rotato_OBJ>().rotate = new Vector3(0, 0, 180);
        // Sits on the main camera, so the labels and the other places shake as well.
        var quake = Camera.AddComponent<ShakeEffect>();
        quake.shakeCamera = Camera;
        quake.time = 0.6f;
        quake.amountX = 0.3f;
        quake.amountY = 0.3f;
        // No shaking along z, the axis on which the camera looks at the scene.
        quake.amountZ = 0;
        Later(() => quake.Shake());
    }
}
