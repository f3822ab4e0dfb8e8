using System.Collections.Generic;
using System.Linq;

namespace ParticleEffect;

/// <summary>Tracks one emission until its last object has arrived.</summary>
public class BaseAnimationHandler
{
    public delegate void HandlerFinishDelegate(BaseAnimationHandler handler);

    private readonly HashSet<IParticleProcessor> processorHashSet = [];

    public event HandlerFinishDelegate? onHandlerFinish;

    public bool IsActive { get; private set; } = true;

    /// <summary>
    /// The context of the emission while its template is being loaded. After a stop in this time, no objects are created.
    /// </summary>
    internal BaseAnimationProcessorContext? Loading { get; set; }

    /// <summary>Ends all flights at once. The callbacks are called as if the objects had arrived.</summary>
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

    // The handler unsubscribes first, so that a flight counts once even if it ends again.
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
