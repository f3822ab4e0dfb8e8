using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves all particles of a system to a target.</summary>
public class ParMove : Component
{
    private const float StepTime = 0.016f, RowHeight = 40;
    private const int RowWidth = 85;

    public ParticleSystem? par;
    private Particle[] arrPar = [];
    private int arrCount;
    public Transform? target;

    /// <summary>The distance that a particle moves in one step.</summary>
    public float speed = 18;
    /// <summary>The number of living particles with which the movement begins.</summary>
    public int RoundNum = 5;
    public Action? CallBack;
    public float SpeedTime = 6, DurTime;
    private bool isCanPlay;

    public void SetTarget(Transform target)
    {
        (this.target, isCanPlay) = (target, false);
        if (par == null) return;
        (par.Space, par.CustomSpace) = (ParticleSpace.Custom, target);
        par.Clear(true);
    }

    public void Play()
    {
        DurTime = 0;
        if (par == null || !par.IsStopped) return;
        par.Clear(true);
        par.Stop(true);
        par.Play(true);
    }

    /// <summary>Calls the callback once, when the effect is over.</summary>
    public void DoCallBackAction()
    {
        var call = CallBack;
        CallBack = null;
        call?.Invoke();
    }

    private void OnFrame()
    {
        if (target == null || par == null) return;
        if (par.IsStopped)
        {
            DoCallBackAction();
            return;
        }
        // An effect pool sets the particle system only after copying the template, so the array cannot be created earlier.
        if (arrPar.Length < par.MaxParticles) arrPar = new Particle[par.MaxParticles];
        arrCount = par.GetParticles(arrPar);
        var particles = arrPar.AsSpan(0, arrCount);
        if (!isCanPlay)
        {
            if (arrCount < RoundNum) return;
            isCanPlay = true;
            for (int i = 0; i < arrCount; i++) particles[i].Position += new Vector3(EngineRandom.Range(0, RowWidth), RowHeight * i, 0);
        }

        // A long frame consists of several steps, which are combined into one.
        float reach = speed * Math.Max(1, (int)(Time.DeltaTime / StepTime));
        foreach (ref var particle in particles)
        {
            var way = target.Position - particle.Position;
            float distance = way.Length();
            particle.Position = distance <= reach ? target.Position : particle.Position + way * (reach / distance);
        }
        par.SetParticles(particles);
    }
}
