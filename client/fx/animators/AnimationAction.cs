using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Receives the event at the end of an animation clip and passes it on.</summary>
public class AnimationAction : Component
{
    public const string ShowFinishedFunctionName = nameof(handleOnShowFinished);

    public Action? OnShowFinished;

    public void handleOnShowFinished() => OnShowFinished?.Invoke();
}
