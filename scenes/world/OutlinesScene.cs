/*
 * Opens the game, adds line drawing for its main camera and goes from the town to the world and on
 * to a march. After each move a step calls Renew, which drops the old outlines and sets _isOld;
 * the next OnFrame that can query the quadtree collects the new ones. Marches and the mark at the
 * pointer are drawn afresh in each frame and need no Renew.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold.Scenes;

/// <summary>Shows the lines that developers draw on the map.</summary>
public sealed class OutlinesScene : VisualScene
{
    private GameStage _game = null!;
    private Outlines _outlines = null!;

    public override string About => "lines for developers: the areas of the map's objects, a march, and the place under the pointer";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("the town", () => _outlines.Renew(), 0.2f),
        new("the world", () =>
        {
            GameStage.Call("WorldState", "GoOut");
            // Outlines show what the map holds when they are collected, so the step waits for the
            // world to arrive and settle before it calls Renew.
            GameAssets.Until(static () => WorldStage.HasArrived && WorldStage.IsSettled);
            _outlines.Renew();
        }, 0.2f),
        new("a march", () =>
        {
            WorldStage.Jump(568, 532, WorldStage.NearScale);
            GameAssets.Until(static () => WorldStage.IsSettled);
            _outlines.Renew();
        }, 0.5f),
    ];

    public override void Build()
    {
        _game = new GameStage();
        var camera = UIManager.instance!.mainCamera!;
        camera.AddComponent<ViewportVisualization>();
        new SceneObject("lines").AddComponent<DebugLinesView>().Camera = camera;
        _outlines = new SceneObject("outlines").AddComponent<Outlines>();
        _outlines.Camera = camera;
    }

    public override void Close() => _game.Dispose();

    /// <summary>Draws the lines in every frame.</summary>
    private sealed class Outlines : Component
    {
        private const float MarkPixels = 24;
        private static readonly Rect _everything = new(-1e6f, -1e6f, 2e6f, 2e6f);

        private readonly List<QuadtreeNode> _nodes = [];
        private bool _isOld;

        public Camera Camera { get; set; } = null!;

        /// <summary>Outlines the objects that the map has now, as soon as its quadtree is not being refreshed.</summary>
        public void Renew()
        {
            // The nodes must leave the gizmos before the list is cleared, since the list is this
            // component's record of what it added.
            _nodes.ForEach(QuadtreeNodeGizmos.Remove);
            _nodes.Clear();
            _isOld = true;
        }

        private void OnFrame()
        {
            // While the quadtree is being refreshed the query returns false; _isOld then stays set
            // and the next frame tries again.
            if (_isOld && QuadtreeManager.instance.Query(_everything, _nodes, 0))
            {
                _nodes.ForEach(QuadtreeNodeGizmos.Add);
                _isOld = false;
            }
            QuadtreeNodeGizmos.Draw();
            foreach (var march in Engine.Scenes.FindAll<NoisyZombieComponent>()) march.DrawDebugLines();
            MarkPlace(Vector2.UnitX * MarkPixels);
            MarkPlace(Vector2.UnitY * MarkPixels);
        }

        /// <summary>
        /// Draws one arm of a cross, 24 pixels to each side of the pointer. Its ends are cast onto
        /// the map separately, so its length is set in pixels and not in map units.
        /// </summary>
        private void MarkPlace(Vector2 aside) => DebugLines.Draw(
            ViewportVisualization.CastPosition(Camera, Input.PointerPosition - aside),
            ViewportVisualization.CastPosition(Camera, Input.PointerPosition + aside), Color.White);
    }
}
