using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The target displays of the battle screen, and sounds.
public partial class ZPredefinedAnim
{
    public static void PlayAudio(string? audioName) => AudioFacade.PlayOnce(audioName, false, false, null, 0, 0, 1);

    /// <summary>Converts a world position to screen pixels relative to the center of the screen.</summary>
    public static Vector2 GetUIPos(Vector3 pos) =>
        UIManager.instance!.uiCamera.WorldToScreen(pos).XY() - new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>Returns the prefix of a special piece's effect names, or an empty string for other elements.</summary>
    public static string GetNameByEnum(ZElementName itemName) => itemName switch
    {
        ZElementName.LINE_H or ZElementName.LINE_V => "LINE_H",
        ZElementName.BOMB => "BOMB",
        ZElementName.COLOR_ERASE => "COLOR_ERASE",
        ZElementName.SQUARE_ERASE => "SQUARE_ERASE",
        _ => "",
    };

    /// <summary>Whether the target for this element is still open on the battle screen.</summary>
    public bool NeedCollectTarget(ZElementName name) => _gameUI != null && !_gameUI.CheckCollectTarget(ZTargetHelper.GetTarget(name));

    /// <summary>Increases the displayed count of a target by one.</summary>
    public static void IncreaseTargetDisplay(ZLvTarget target) => ZEventManager.Send(EraseIncreaseTargetDisplay.Create(target));

    /// <summary>Sets the displayed count of a target to the count of the rules.</summary>
    public static void SyncTargetNeedDisplay(ZLvTarget target) => ZEventManager.Send(EraseSyncTargetNeedDisplay.Create(target));

    /// <summary>Appends a callback that increases the target display for an element.</summary>
    public static void AppendIncreaseTarget(ZEraseElement e, TweenSequence? sq) =>
        sq?.AppendCallback(() => IncreaseTargetDisplay(ZTargetHelper.GetTarget(e.name)));
}
