using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A popup, as the stack of popups uses it.</summary>
public interface IPopupView
{
    /// <summary>The unique number of the popup.</summary>
    int popupId { get; }
    string popupName { get; }

    /// <summary>The panel at the popup's root.</summary>
    Panel? mainPanel { get; }

    /// <summary>All panels of the popup, the main one among them.</summary>
    Panel[] panels { get; }
    SceneObject? gameObject { get; }

    /// <summary>True if a click on the mask around the popup is passed to the popup.</summary>
    bool maskInteractive { get; set; }

    /// <summary>Called for a click on the mask around the popup.</summary>
    Action? onMaskClick { get; set; }

    void Dispose();
    void BeforeEnter();
    void AfterEnter();
    void BeforeExit();
    void AfterExit();

    /// <summary>The transition with which the popup opens and closes; null if it does both at once.</summary>
    BasePopupAnimation? popupAnimation { get; }
}
