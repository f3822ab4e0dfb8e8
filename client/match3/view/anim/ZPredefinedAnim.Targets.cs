using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The goals on the battle's screen, which count what arrives there, and sounds.
public partial class ZPredefinedAnim
{
    public static void PlayAudio(string? audioName) => AudioFacade.PlayOnce(audioName, false, false, null, 0, 0, 1);

    /// <summary>Where something of the world is on the screen, in pixels from its middle.</summary>
    public static Vector2 GetUIPos(Vector3 pos) =>
        UIManager.instance!.uiCamera.WorldToScreen(pos).XY() - new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>The name under which a special piece has its effects; empty for all others.</summary>
    public static string GetNameByEnum(ZElementName itemName) => itemName switch
    {
        ZElementName.LINE_H or ZElementName.LINE_V => "LINE_H",
        ZElementName.BOMB => "BOMB",
        ZElementName.COLOR_ERASE => "COLOR_ERASE",
        ZElementName.SQUARE_ERASE => "SQUARE_ERASE",
        _ => "",
    };

    /// <summary>Whether the screen still waits for pieces of this kind.</summary>
    public bool NeedCollectTarget(ZElementName name) => _gameUI != null && !_gameUI.CheckCollectTarget(ZTargetHelper.GetTarget(name));

    /// <summary>One more has arrived.</summary>
    public static void IncreaseTargetDisplay(ZLvTarget target) => ZEventManager.Send(EraseIncreaseTargetDisplay.Create(target));

    /// <summary>The screen takes over the count of the rules.</summary>
    public static void SyncTargetNeedDisplay(ZLvTarget target) => ZEventManager.Send(EraseSyncTargetNeedDisplay.Create(target));

    /// <summary>Lets an element count when an animation has come this far.</summary>
    public static void AppendIncreaseTarget(ZEraseElement e, TweenSequence? sq) =>
        sq?.AppendCallback(() => IncreaseTargetDisplay(ZTargetHelper.GetTarget(e.name)));
}
