using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A hint of how large an object is laid out, for what is to cover it.</summary>
public class ReportLayout : Component
{
    public int width, height;
    public bool isCenter;
    public Color outline;
}
