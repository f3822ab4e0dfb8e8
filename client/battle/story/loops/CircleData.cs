using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A named part of a timeline, in seconds.</summary>
[Authored]
public class CircleData
{
    public string marker = "";
    public float start, end;
}
