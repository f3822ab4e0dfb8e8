/*
 * Supplies the base class with the particle systems on this object and below it, inactive ones
 * included.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Draws particles between widgets.</summary>
public class UiParticleToWidget : RendererToWidget
{
    protected override IReadOnlyList<Renderer> FindRenderers() => GetComponentsInChildren<ParticleSystem>(includeInactive: true);
}
