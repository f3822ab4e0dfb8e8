using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A flying resource icon with its count; scripts move it.</summary>
public class ZFlyResIcon : ZComponentBase
{
    public CanvasImage? icon;
    public CanvasText? countLabel;
    public float moveDelay = 0.5f;
}
