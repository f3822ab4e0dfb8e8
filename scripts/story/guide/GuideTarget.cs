using Cinderhold;
using Cinderhold.Engine;

/// <summary>Finds the button to which a step of a guide refers.</summary>
public static class GuideTarget
{
    /// <summary>Returns the button of a step, or the bubble above the building whose goods the step collects.</summary>
    public static SceneObject? Of(GuideSequenceMeta step)
    {
        if (step.targetType != TutorialTargetType.Collect) return Find(step.ClickBtnName ?? "");
        if (PopupFacade.instance!.HasAnyPopup() || TownModel.Town.Best(step.targetPara!) is not { } plot) return null;
        return TownPlots.Building(plot.Id)?.Bubble?.Shown;
    }

    /// <param name="path">The name of a screen's template, followed by the names of nested objects, each at any depth below the
    /// previous one: "BuildWindow/build_farm/advised".</param>
    /// <returns>The button; null if it is hidden, covered by a window or scrolled out of its list.</returns>
    private static SceneObject? Find(string path)
    {
        string[] names = path.Split('/');
        var found = SceneObject.Find(names[0] + "(Clone)")?.Transform;
        if (found == null || PopupFacade.instance!.HasAnyPopup() && !found.IsChildOf(UIManager.instance!.popLayer!.Transform)) return null;
        for (int i = 1; i < names.Length && found != null; i++)
        {
            string name = names[i];
            found = found.GetComponentsInChildren<Transform>().Find(part => part.Name == name);
        }
        if (found == null) return null;
        return found.GetComponent<Widget>()?.panel is { } panel && !panel.IsVisible(found.Position) ? null : found.SceneObject;
    }
}
