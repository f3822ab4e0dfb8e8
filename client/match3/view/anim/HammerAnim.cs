/*
 * Plays one hammer strike as a routine. StartHammer stores the callbacks and the path, Prepare
 * resets the clock and the animator, and Swing moves the hammer out, lets the clip play and moves
 * it back. The clock _timeCounter counts up on the way out and down on the way back, so Place can
 * serve both directions. The hit callback is run by the clip during the strike, the finished
 * callback by Swing at its end.
 */
using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves a hammer from its position to a target point, plays the strike and moves the hammer back.</summary>
public class HammerAnim : Component
{
    public const string HAMMER_ANIMATION_NAME = "Base Layer.HummerAnim_03";
    public const string ANIMATION_CLIP_NAME = "HummerAnim_03";
    private const float _defaultAnimDuration = 1.5f;

    /// <summary>The time in seconds between the hammer's arrival and the strike.</summary>
    public static float HITTING_TIME_OFFSET = 0.17f;

    public Vector3 startScale = Vector3.One;
    public Vector3 endScale = Vector3.One;
    public Animator? animator;
    public Vector3 targetRotationEuler;
    public float movingDuration = 1;
    public Ease translateEase, scaleEase, rotateEase;
    public Ease translateEaseBackward, scaleEaseBackward, rotateEaseBackward;
    public float movingDurationBackward = 1;
    public float animDuration = _defaultAnimDuration;

    /// <summary>The offset from the hammer's position to the part of it that strikes.</summary>
    [Authored] private Vector3 _hitPointOffset = new(-0.5f, 0.17165f, 0);

    /// <summary>
    /// The end is the target minus the hit point offset, so that the striking part and not the
    /// pivot meets the target. With the default offset, a target at x = 2 puts the hammer at x =
    /// 2.5.
    /// </summary>
    private Vector3 _startPos, _endPos;
    private Quaternion _origRotation, _targetRotation;
    private float _timeCounter;
    private Action? _finishedAction, _hitAction;
    private bool _isPlaying;
    private Routine? _swing;

    public bool IsPlaying() => _isPlaying;

    /// <summary>
    /// A distance of 10 at a speed of 20 gives 0.5 + 0.17 = 0.67 seconds. The speed must be above
    /// zero.
    /// </summary>
    public static float GetEraseTime(Vector3 start, Vector3 end, float speed) => Vector3.Distance(start, end) / speed + HITTING_TIME_OFFSET;

    /// <summary>Starts the movement. A call while the hammer is moving is ignored.</summary>
    public void StartHammer(Vector3 end, Action? finished, Action? hit)
    {
        if (_isPlaying) return;
        _isPlaying = true;
        // Swing switches the object off when it ends, so each start has to switch it on again.
        SceneObject.SetActive(true);
        (_finishedAction, _hitAction) = (finished, hit);
        (_startPos, _endPos) = (Transform.Position, end - _hitPointOffset);
        // Prepare records the current rotation as the one to turn from, so it must run before
        // Swing first moves the hammer.
        Prepare();
        _swing = StartRoutine(Swing());
    }

    /// <summary>
    /// The finished callback is not run on this path, so a caller that waits for it must not rely
    /// on it after a stop.
    /// </summary>
    public void StopHammer()
    {
        if (!_isPlaying) return;
        _isPlaying = false;
        Prepare();
        StopRoutine(_swing);
    }

    /// <summary>Runs the hit callback. The strike's animation clip calls this method by its name.</summary>
    public void _OnHammerHit() => _hitAction?.Invoke();

    protected void OnFirstFrame() => Freeze();

    private void Prepare()
    {
        _timeCounter = 0;
        _origRotation = Transform.Rotation;
        _targetRotation = Rotation.FromEuler(targetRotationEuler);
        if (animator == null) return;
        // Without a controller or a clip of this name, the strike is taken to last 1.5 seconds.
        animDuration = animator.Controller?.AnimationClips.FirstOrDefault(clip => clip.Name == ANIMATION_CLIP_NAME)?.Length ?? _defaultAnimDuration;
        animator.Enabled = true;
        Freeze();
        animator.Play(HAMMER_ANIMATION_NAME, normalizedTime: 0);
    }

    private IEnumerator Swing()
    {
        while (_timeCounter < movingDuration)
        {
            _timeCounter += Time.DeltaTime;
            Place(movingDuration, translateEase, scaleEase, rotateEase);
            yield return null;
        }

        // Sets the exact end. With a movingDuration of 0 the loop is skipped, and only this brings
        // the hammer to its target.
        Transform.Position = _endPos;
        Transform.LocalScale = endScale;
        if (animator != null)
        {
            animator.Play(HAMMER_ANIMATION_NAME, normalizedTime: 0);
            animator.Speed = 1;
        }
        yield return new WaitSeconds(animDuration);

        Freeze();
        _timeCounter = movingDurationBackward;
        while (_timeCounter > 0)
        {
            _timeCounter -= Time.DeltaTime;
            Place(movingDurationBackward, translateEaseBackward, scaleEaseBackward, rotateEaseBackward);
            yield return null;
        }

        Transform.Position = _startPos;
        Transform.LocalScale = startScale;
        _isPlaying = false;
        _finishedAction?.Invoke();
        SceneObject.SetActive(false);
    }

    private void Place(float duration, Ease translate, Ease scale, Ease rotate)
    {
        Transform.Position = _startPos + (_endPos - _startPos) * Part(translate, duration);
        Transform.LocalScale = startScale + (endScale - startScale) * Part(scale, duration);
        Transform.Rotation = Quaternion.Slerp(_origRotation, _targetRotation, Part(rotate, duration));
    }

    /// <summary>
    /// On the way back the last step can take the clock below zero, for example from 0.01 to
    /// -0.006, which counts as 0. The clamp also cuts off eases that overshoot, so the hammer stays
    /// between its two ends.
    /// </summary>
    private float Part(Ease ease, float duration) => float.Clamp(Easing.Evaluate(ease, Math.Max(0, _timeCounter), duration), 0, 1);

    private void Freeze()
    {
        if (animator != null) animator.Speed = 0;
    }
}
