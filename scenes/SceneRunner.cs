using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Finds scenes and runs them, with a window or without.</summary>
public static class SceneRunner
{
    private const float Frame = 1 / 60f;

    public static IReadOnlyList<VisualScene> All { get; } =
    [
        .. typeof(SceneRunner).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(VisualScene)) && !type.IsAbstract)
            .Select(type => (VisualScene)Activator.CreateInstance(type)!)
            .OrderBy(scene => scene.Name, StringComparer.Ordinal),
    ];

    public static VisualScene? Find(string name) => All.FirstOrDefault(scene => scene.Name == name);

    /// <summary>Runs all steps with a fixed frame time and random seed, so that the result is always the same.</summary>
    /// <param name="step">Runs one frame of the given duration in seconds.</param>
    /// <param name="shown">Called after each step and its waiting time.</param>
    public static void Run(VisualScene scene, Action<float> step, Action<SceneStep>? shown = null)
    {
        Time.IsStepped = true;
        EngineRandom.Seed(1);
        scene.Build();
        step(Frame);
        foreach (var each in scene.Steps)
        {
            each.Do();
            for (float left = each.Seconds; left > 0; left -= Frame) step(Frame);
            shown?.Invoke(each);
        }
        scene.Close();
    }
}
