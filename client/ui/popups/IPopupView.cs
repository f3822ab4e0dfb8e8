using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A popup as the stack sees it.</summary>
public interface IPopupView
{
    /// <summary>Another one for each view.</summary>
    int popupId { get; }
    string popupName { get; }

    /// <summary>The panel at the popup's root.</summary>
    Panel? mainPanel { get; }

    /// <summary>All its panels, the main one among them.</summary>
    Panel[] panels { get; }
    SceneObject? gameObject { get; }

    /// <summary>Whether a click beside it reaches it.</summary>
    bool maskInteractive { get; set; }

    /// <summary>What a click beside it does.</summary>
    Action? onMaskClick { get; set; }

    void Dispose();
    void BeforeEnter();
    void AfterEnter();
    void BeforeExit();
    void AfterExit();

    /// <summary>How it comes and goes; null for at once.</summary>
    BasePopupAnimation? popupAnimation { get; }
}
