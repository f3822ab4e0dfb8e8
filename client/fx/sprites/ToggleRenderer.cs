/*
 * Switches the target renderer on or off; without a target, nothing happens.
 */
using Cinderhold.Engine;

namespace Cinderhold;

public class ToggleRenderer : Component
{
    public Renderer? target;

    public void Toggle()
    {
        if (target != null) target.Enabled = !target.Enabled;
    }
}
