using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays several clips one after another, some time after the component is activated.</summary>
public class AnimationHelper : Component
{
    public string[] states = [];
    public float delayTime = 1;

    private void OnActivated() => StartRoutine(PlayInTurn());

    private IEnumerator PlayInTurn()
    {
        if (delayTime > 0) yield return new WaitSeconds(delayTime);
        if (GetComponent<ClipPlayer>() is not { } player || player == null || states.Length == 0) yield break;
        player.CrossFade(states[0]);
        for (int i = 1; i < states.Length; i++) player.CrossFadeQueued(states[i]);
    }
}
