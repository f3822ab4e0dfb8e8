/*
 * Turns a sample stage to its interface effects page and sets up the widgets it finds there by
 * name. The first step holds the scene until both spark boxes contain a particle system, and the
 * second raises the depth of two particle widgets to 6. Build has to run before the steps, because
 * they read the stage it stores.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows effects that an interface loads and puts between its widgets, and pictures that move or are blurred.</summary>
public sealed class InterfaceEffectsScene : VisualScene
{
    private SampleStage _stage = null!;

    public override string About => "sparks that are loaded between widgets, pictures in a row, a blurred one, half a soldier";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they are loaded", WaitForSparks, 1.2f),
        new("the lower sparks are before the panels", () =>
        {
            _stage.Find<EasyParticleGroup>("group").depth = 6;
            _stage.Find<EasyParticleLayer>("layers").Depth = 6;
        }, 0.6f),
    ];

    public override void Build()
    {
        _stage = new SampleStage();
        _stage.Turn("SampleInterfaceEffects");
        _stage.Find<EasyParticleLayer>("layers").Depth = 2;
        _stage.Find<FrameAnimationUI>("frames").SetPlayState(true);
        _stage.Find<UIBlurTexture>("blurred").ValueModified();
    }

    public override void Close() => SampleStage.Close();

    private void WaitForSparks()
    {
        // The boxes are waited for one after the other, so the step ends when the slower one is
        // ready.
        foreach (string box in new[] { "loaded", "bound" })
            GameAssets.Until(() => _stage.Page.Transform.Find(box)!.GetComponentInChildren<ParticleSystem>() != null);
    }
}
