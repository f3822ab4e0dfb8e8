using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tells when a clip has finished showing something.</summary>
public class AnimationAction : Component
{
    public const string ShowFinishedFunctionName = nameof(handleOnShowFinished);

    public Action? OnShowFinished;

    public void handleOnShowFinished() => OnShowFinished?.Invoke();
}
