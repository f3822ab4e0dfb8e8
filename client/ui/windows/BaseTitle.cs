using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The frame of a window, with an icon beside the title.</summary>
public class BaseTitle : BasePopup
{
    public SpriteWidget Icon = null!;

    /// <param name="icon">Not used: all titles show the same icon.</param>
    public void InitTitle(string? icon, string title, Action? btnClose, Action? btnReturn)
    {
        InitPopup(title, btnClose, btnReturn);
        Icon.spriteName = "icon_title_general";
    }
}
