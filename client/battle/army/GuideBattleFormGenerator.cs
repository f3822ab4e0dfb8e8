using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fills a formation with copies of a figure, all at the origin of their parents.</summary>
public class GuideBattleFormGenerator : Component
{
    public int num;
    public SceneObject? template;

    public void Execute()
    {
        if (template == null) return;
        for (int i = 0; i < num; i++) Copy(template, Transform).Transform.LocalPosition = Vector3.Zero;
    }
}
