using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows components that dye, scale and delay particles, or return them to their pool.</summary>
public sealed class SparksScene : ComponentGrid
{
    public override string About => "particles that are dyed, scaled, late, or returned to their pool";

    protected override void AddPlaces()
    {
        AddFountain();
        AddDyedSparks();
        AddLanding();
        AddBurst();
    }

    public override void Close() => PuzzleParticePool.ResetStatic();

    private void AddFountain()
    {
        var place = Place("ParticleRandomPlay", "ScaleParticles");
        var sparks = new SceneObject("sparks", active: false).AddComponent<ParticleSystem>();
        sparks.Transform.SetParent(place, keepWorldPlacement: false);
        sparks.Loop = true;
        sparks.Rate = 30;
        sparks.Lifetime = 1.5f;
        sparks.Speed = 0.6f;
        sparks.Size = 0.2f;
        sparks.StartColor = UiKit.Glow;
        sparks.Sprites = [BuiltInAssets.Load<Sprite>("art/effects/ember")];
        var start = sparks.AddComponent<ParticleRandomPlay>();
        (start.ps, start.maxDelay) = (sparks, 0.2f);
        sparks.AddComponent<ScaleParticles>().ScaleSize = 0.9f;
        sparks.AddComponent<ParticleShaderAdjustColor>().color = new Color(1, 0.8f, 0.5f);
        sparks.SceneObject.SetActive(true);
    }

    private void AddDyedSparks()
    {
        var place = Place("ParticleShaderBatchAdjustColor");
        var holder = new SceneObject("batch", active: false);
        holder.Transform.SetParent(place, keepWorldPlacement: false);
        var batch = holder.AddComponent<ParticleShaderBatchAdjustColor>();
        batch.renderers = [Sparks(place, -0.7f), Sparks(place, 0.7f)];
        batch.sharedMaterial = new Material("Engine/Particle");
        holder.SetActive(true);
        Later(() => batch.color = UiKit.Cold);
    }

    private void AddLanding()
    {
        var place = Place("TeleportEffectController", "AudioSourcePlayerScript");
        var landing = place.AddComponent<TeleportEffectController>();
        landing.root = Sparks(place, 0, playsAtOnce: false);
        Later(landing.PlayMoveDownEffect);
        var player = place.AddComponent<AudioSourcePlayerScript>();
        player.musicPlayer = place.AddComponent<AudioSource>();
        var music = ResourceFacade.instance.LoadObject("Audios/music_title", ResourceType.Other, "", false) as AudioClip;
        Later(() => player.PlayMusic(music, 0.5f));
    }

    /// <summary>
    /// Adds a burst from the pool of the puzzle board. It is not between widgets, so a component returns it when it has ended.
    /// </summary>
    private void AddBurst()
    {
        var place = Place("PuzzlePoolAutoRecyle");
        var pool = PuzzleParticePool.Instance;
        pool.Init(place.SceneObject);
        Later(() =>
        {
            var burst = pool.DoGet("Effects/Templates/Puzzle/puzzle_burst", 1);
            burst.transform.LocalScale = new Vector3(0.01f);
            var end = burst.Obj.AddComponent<PuzzlePoolAutoRecyle>();
            end.PPI = burst;
            end.SetParticleEmitters();
            end.IsPlayAndUnSpawn = true;

            // The component starts its particles when it is activated.
            burst.Obj.SetActive(false);
            burst.Obj.SetActive(true);
        });
    }
}
