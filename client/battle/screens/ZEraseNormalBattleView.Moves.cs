using System;
using System.Collections;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The display of the remaining moves or seconds.
public partial class ZEraseNormalBattleView
{
    public Label limitLabelMove = null!, limitLabelMoveBack = null!, limitLabelTime = null!, limitLabelTimeBack = null!;
    public Label challengeMove = null!, challengeUsedMove = null!, challengeTicket = null!;
    public ClipPlayer? ticketReduce;

    /// <summary>The effect that restarts with each step of counting up.</summary>
    public SceneObject fxMove = null!;

    /// <summary>The remaining moves before an increase, from which the display counts up; -1 if there is no increase.</summary>
    private int from = -1;
    private Routine? _moveChangeCoortine;

    private void MoveChanged()
    {
        StopRoutine(_moveChangeCoortine);
        _moveChangeCoortine = null;
        if (from < 0 || !SceneObject.ActiveInHierarchy)
        {
            SetMoveText(ShownMoves());
            return;
        }
        int start = from;
        from = -1;
        _moveChangeCoortine = StartRoutine(UpdateMove(start));
    }

    private int ShownMoves() => _runtime.mode switch
    {
        ZMapMode.MOVE => _runtime.moveLeft,
        ZMapMode.TIME => (int)MathF.Ceiling(_runtime.timeLeft),
        _ => 0,
    };

    private IEnumerator UpdateMove(int fromValue)
    {
        const float stepSeconds = 0.15f, secondsPerStep = 0.03f;
        int to = ShownMoves();
        if (fromValue < to)
        {
            bool isTime = _runtime.mode == ZMapMode.TIME;
            int steps = isTime ? (int)((to - fromValue) * secondsPerStep / stepSeconds) : to - fromValue;
            fxMove.SetActive(true);
            for (int i = 0; i < steps; i++)
            {
                SetMoveText(isTime ? (int)(fromValue + (to - fromValue) * ((float)i / steps)) : fromValue + i);
                ReplayMoveFx();
                GetEventComp().Send(GameEvents.PlaySound.Create("m_add_steps", 1, null, false));
                AudioFacade.PlayAudioByMetaMusicName("m_add_steps");
                yield return new WaitSeconds(stepSeconds);
            }
        }
        SetMoveText(to);
    }

    private void SetMoveText(int value)
    {
        if (_runtime.gameMode == ZGameMode.CHALLENGE)
        {
            challengeMove.text = value.ToString();
            challengeUsedMove.text = (-_runtime.moveUsed).ToString();
            int shown = int.TryParse(challengeTicket.text, out int number) ? number : -1;
            if (shown >= 0 && shown != _runtime.recommendMoveLeft && ticketReduce != null) ticketReduce.Play("ticket_reduce");
            challengeTicket.text = _runtime.recommendMoveLeft.ToString();
        }
        else if (_runtime.mode == ZMapMode.MOVE) limitLabelMove.text = limitLabelMoveBack.text = value.ToString();
        else if (_runtime.mode == ZMapMode.TIME) limitLabelTime.text = limitLabelTimeBack.text = GetTimeStr(value, out _, out _);
    }

    private void ReplayMoveFx()
    {
        if (fxMove.GetComponentInChildren<ParticleSystem>() is not { } sparks) return;
        sparks.Stop();
        sparks.Play();
    }
}
