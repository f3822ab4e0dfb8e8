using System;
using System.Collections.Generic;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Base class of scenes. A scene shows a widget, board or map, with named steps. In a window a person starts the steps; the tests
/// run the same steps automatically. Every subclass in this project is a scene.
/// </summary>
public abstract class VisualScene
{
    /// <summary>The name for the command line: "MovingCamera" becomes <c>./scene moving-camera</c>.</summary>
    public string Name => Spell(GetType().Name);

    /// <summary>A description of the scene in one line.</summary>
    public abstract string About { get; }

    /// <summary>Changes the size of the window, if there is one.</summary>
    public Action<int, int> Resize { get; set; } = static (width, height) => Screen.SetSize(width, height);

    /// <summary>Creates the objects of the scene.</summary>
    public abstract void Build();

    /// <summary>The steps of the scene in their order.</summary>
    public virtual IEnumerable<SceneStep> Steps => [new("stands", static () => { })];

    /// <summary>Restores global state that the scene has changed. Called after the last step.</summary>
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
