/*
 * Adds smoothed frame time to a counter and, once it reaches the current clip's total, starts the
 * next clip in the queue, returning to the first after the last.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays baked clips one after another, each several times.</summary>
public class SequencePlayAnimationComponent : Component
{
    public BakedAnimationPlayer? player;
    public string[] animationQueue = [];
    public float cyclePerAction = 6;

    private float _currentTime, _currentTotalTime;
    /// <summary>
    /// Starts at -1 so that, if the player was still missing on the first frame, OnFrame's + 1
    /// later begins with clip 0.
    /// </summary>
    private int _currentPlayerIndex = -1;

    public void SwitchAnimationTo(int index)
    {
        if (player == null || animationQueue.Length == 0) return;
        (_currentTime, _currentPlayerIndex) = (0, index % animationQueue.Length);
        string clip = animationQueue[_currentPlayerIndex];
        player.Play(clip, 0);
        // A clip of 2 seconds with 6 cycles stays for 12 seconds.
        _currentTotalTime = player.GetRuntimeClipLength(clip) * cyclePerAction;
    }

    private void OnFirstFrame()
    {
        if (animationQueue.Length > 0) SwitchAnimationTo(0);
    }

    private void OnFrame()
    {
        if (player == null || !player.Enabled) return;
        if (_currentTime >= _currentTotalTime) SwitchAnimationTo(_currentPlayerIndex + 1);
        else _currentTime += Time.SmoothDeltaTime;
    }
}
