using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Calls the scripts to show and hide speech bubbles.</summary>
internal static class TimelineBubbles
{
    private const string Factory = "TimelineDialogFactory";

    public static void Show(SceneObject? anchor, TimelineDialogContext? context) =>
        HotFixUtilHelper.InvokeMethod(Factory, "ShowDialog", [anchor, context]);

    public static void Hide(SceneObject? anchor) => HotFixUtilHelper.InvokeMethod(Factory, "HideDialog", [anchor]);

    public static void Clear() => HotFixUtilHelper.InvokeMethod(Factory, "ClearDialog", []);
}
