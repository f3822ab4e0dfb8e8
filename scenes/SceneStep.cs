using System;

namespace Cinderhold.Scenes;

/// <summary>An action in a scene, and the time in seconds to wait for its effect.</summary>
public sealed record SceneStep(string Name, Action Do, float Seconds = 0.5f);
