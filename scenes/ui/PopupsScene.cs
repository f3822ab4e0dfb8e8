using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Popups of all sorts over a screen of the game: a stack with its mask, the message box, buttons and badges.</summary>
public sealed class PopupsScene : VisualScene
{
    public override string About => "popups over a screen, with their mask, buttons and badges; all can be touched";

    public override void Build()
    {
        EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UIContainer")!);
        UIManager.instance!.loadingComponent!.SceneObject.SetActive(true);
        UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
        {
            TitleKey = "No answer", ContentKey = "The watch on the wall does not answer. Shall we light the signal fire once more?",
            ConfirmKey = "Try again", CancelKey = "Wait", ShowCancelButton = true, ShowCloseButton = true, ShowLogButton = true,
        });
    }

    public override void Close()
    {
        UIManager.ResetStatic();
        UIContainer.ResetStatic();
        HUDRoot.ResetStatic();
    }
}
