using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using game.FrameAnim;

namespace Cinderhold.Scenes;

/// <summary>Shows animations that consist of frames: sprites, and the vertices of a mesh.</summary>
public sealed class FramesScene : ComponentGrid
{
    public override string About => "animations frame by frame: sprites, and the vertices of a flag";

    protected override void AddPlaces()
    {
        AddFlipBook();
        AddWalker();
        AddFlag();
    }

    private void AddFlipBook()
    {
        var book = Picture(Place("MultiFrameAnimation"), "art/pieces/shield", 0, 0).AddComponent<MultiFrameAnimation>();
        book.spriteRenderer = book.GetComponent<SpriteRenderer>();
        book.framerate = 5;
        book.loop = true;
        book.frames = Pieces;
        book.Init(0);
        book.Play();
    }

    private void AddWalker()
    {
        var walker = (SceneObject)ResourceFacade.instance.LoadTemplate("Samples/SampleWalker", false)!;
        walker.Transform.SetParent(Place("SpriteRendererAnimation"), keepWorldPlacement: false);
        var animation = walker.GetComponent<SpriteRendererAnimation>()!;
        animation.SetAnimationState("pieces", true);
        Later(() => animation.SetAnimationState("lights", true));
    }

    /// <summary>Adds a flag with a baked animation: each frame is a list of vertices.</summary>
    private void AddFlag()
    {
        const int frames = 12, columns = 8;
        var place = Place("BakedAnimationPlayer");
        var flag = new SceneObject("flag", active: false);
        flag.Transform.SetParent(place, keepWorldPlacement: false);
        flag.AddComponent<MeshFilter>();
        flag.AddComponent<MeshRenderer>().SharedMaterial = new Material("Engine/Sprite") { Color = UiKit.Glow };
        var player = flag.AddComponent<BakedAnimationPlayer>();
        player.model = new BakedAnimationModel
        {
            uv = [.. Enumerable.Range(0, (columns + 1) * 2).Select(i => new Vector2((float)(i / 2) / columns, i % 2))],
            triangles = [.. Enumerable.Range(0, columns).SelectMany(i => new[] { 2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 2, 2 * i + 1, 2 * i + 3 })],
        };
        player.clips = [.. new[] { ("breeze", 0.08f), ("storm", 0.25f) }.Select(clip => new BakedAnimationClip
        {
            clipName = clip.Item1, fps = frames,
            frames = [.. Enumerable.Range(0, frames).Select(frame => new BakedFrameInfo
            {
                vertices = [.. Enumerable.Range(0, (columns + 1) * 2).Select(i => new Vector3(i / 2 * 0.25f - 1,
                    i % 2 - 0.5f + clip.Item2 * (i / 2) / columns * 2 * MathF.Sin(i / 2 - frame * MathF.Tau / frames), 0))],
            })],
        })];
        var sequence = flag.AddComponent<SequencePlayAnimationComponent>();
        sequence.player = player;
        sequence.animationQueue = ["breeze", "storm"];
        sequence.cyclePerAction = 1;
        flag.SetActive(true);
    }
}
