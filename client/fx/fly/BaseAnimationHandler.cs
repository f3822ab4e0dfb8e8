using System.Collections.Generic;
using System.Linq;

namespace ParticleEffect;

/// <summary>One emission, from its first object to its last.</summary>
public class BaseAnimationHandler
{
    public delegate void HandlerFinishDelegate(BaseAnimationHandler handler);

    private readonly HashSet<IParticleProcessor> processorHashSet = [];

    public event HandlerFinishDelegate? onHandlerFinish;

    public bool IsActive { get; private set; } = true;

    /// <summary>Set while its objects are loaded: then there is nothing to stop yet, but what was asked for must not come.</summary>
    internal BaseAnimationProcessorContext? Loading { get; set; }

    /// <summary>Ends all flights at once; everyone is told as if they had arrived.</summary>
    public void Stop()
    {
        if (Loading is { } waiting) Finish(waiting);
        foreach (var processor in processorHashSet.ToArray()) processor.StopProcessor();
    }

    public void AddProcessor(IParticleProcessor processor)
    {
        processor.onStepFinish += OnStepFinish;
        processor.onStart += OnStart;
        processorHashSet.Add(processor);
    }

    public void RemoveProcessor(IParticleProcessor processor) => processor.StopProcessor();

    internal void Finish(BaseAnimationProcessorContext context)
    {
        (IsActive, Loading) = (false, null);
        context.onAllComplete?.Invoke(context.data, context.sceneObjectList);
        onHandlerFinish?.Invoke(this);
    }

    // It no longer listens afterwards, so a flight counts once even if it ends again.
    private void OnStepFinish(IParticleProcessor processor)
    {
        processor.onStepFinish -= OnStepFinish;
        processorHashSet.Remove(processor);
        var context = processor.baseContext;
        context.onStepComplete?.Invoke(processor.particle);
        if (--context.processorNum == 0) Finish(context);
    }

    private void OnStart(IParticleProcessor processor)
    {
        processor.onStart -= OnStart;
        processor.baseContext.onStart?.Invoke(processor.particle);
    }
}
