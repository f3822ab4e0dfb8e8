using System;

namespace Cinderhold.Scenes;

/// <summary>Something that is done in a scene, and the seconds that it is then given to show.</summary>
public sealed record SceneStep(string Name, Action Do, float Seconds = 0.5f);
