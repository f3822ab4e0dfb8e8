using System.Collections.Generic;
using System.Text;

namespace Cinderhold.Scenes;

/// <summary>
/// One widget, board or map to look at, with named steps. A person opens it in a window and clicks through the steps;
/// the tests run the same steps by themselves. Each class in this project that derives from it is a scene.
/// </summary>
public abstract class VisualScene
{
    /// <summary>The name to call it by: "MovingCamera" is <c>./scene moving-camera</c>.</summary>
    public string Name => Spell(GetType().Name);

    /// <summary>What is to be seen, in one line.</summary>
    public abstract string About { get; }

    /// <summary>Puts its objects into an empty world.</summary>
    public abstract void Build();

    /// <summary>What happens, one step after another. Without steps the scene just stands there.</summary>
    public virtual IEnumerable<SceneStep> Steps => [new("stands", static () => { })];

    /// <summary>Puts back what the scene changed outside its world, once its steps are over.</summary>
    public virtual void Close()
    {
    }

    private static string Spell(string type)
    {
        var name = new StringBuilder();
        foreach (char letter in type.EndsWith("Scene") ? type[..^5] : type)
        {
            if (char.IsUpper(letter) && name.Length > 0) name.Append('-');
            name.Append(char.ToLowerInvariant(letter));
        }
        return name.ToString();
    }
}
