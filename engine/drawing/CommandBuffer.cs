using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A recorded list of drawing commands, which a camera runs in each picture or the game runs on request.</summary>
public sealed class CommandBuffer : IDisposable
{
    private readonly List<Action> _steps = [];

    public string Name { get; set; } = "";
    public int Count => _steps.Count;

    public void SetTarget(RenderTexture? target) => _steps.Add(() => Graphics.SetTarget(target));
    public void ClearTarget(bool depth, bool color, Color background) => _steps.Add(() => Graphics.Clear(color ? background : null, depth));

    /// <summary>
    /// Draws a renderer with another material, seen by the camera that runs the buffer, even when the renderer is disabled.
    /// </summary>
    public void DrawRenderer(Renderer renderer, Material material, int subMesh = 0, int pass = 0) =>
        _steps.Add(() => Painter.DrawNow(renderer, material, subMesh, pass));

    public void Copy(Texture source, RenderTexture? destination, Material? material = null, int pass = 0) =>
        _steps.Add(() => Graphics.Copy(source, destination, material, pass));

    public void SetGlobalVector(ShaderProperty property, Vector4 value) => _steps.Add(() => Shader.Globals.SetVector(property, value));
    public void SetGlobalTexture(ShaderProperty property, Texture? value) => _steps.Add(() => Shader.Globals.SetTexture(property, value));

    /// <summary>Calls a function between the other commands.</summary>
    public void Call(Action<int> function, int eventId) => _steps.Add(() => function(eventId));

    public void Clear() => _steps.Clear();

    public void Run()
    {
        for (int i = 0; i < _steps.Count; i++) _steps[i]();
    }

    /// <summary>A disposed buffer is empty and can be filled again.</summary>
    public void Dispose() => Clear();
}
