using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stores the layout size of an object for other objects that must cover it.</summary>
public class ReportLayout : Component
{
    public int width = 1334, height = 750;
    public bool isCenter = true;
    public Color outline = new(1, 0, 0, 1);
}
