using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A hint of how large an object is laid out, for what is to cover it.</summary>
public class ReportLayout : Component
{
    public int width = 1334, height = 750;
    public bool isCenter = true;
    public Color outline = new(1, 0, 0, 1);
}
