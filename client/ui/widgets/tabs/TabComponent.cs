using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A tab with a toggle. It changes the colors of its label and icon, plays a sound when it is selected, and shows a badge.
/// </summary>
public class TabComponent : Component
{
    public string? clickAudioId;
    public bool mute;
    public Toggle toggle = null!;
    public Label? label;
    public SpriteWidget? icon;
    public Color selectedColor = ColorUtil.CreateColor(69, 69, 69), unselectedColor = Color.White;
    public Label? redLabel;

    /// <summary>The click sound of tabs without a sound of their own.</summary>
    public static string? clickAudio { get; set; }

    public static void ResetStatic() => clickAudio = null;

    public void OnToggleChange()
    {
        if (!mute && toggle.value) AudioFacade.PlayOnce(string.IsNullOrEmpty(clickAudioId) ? clickAudio : clickAudioId);
        UpdateColor();
    }

    public void UpdateColor()
    {
        var color = toggle.value ? selectedColor : unselectedColor;
        if (label != null) label.color = color;
        if (icon != null) icon.color = color;
    }

    public void SetNewNum(int count)
    {
        if (redLabel == null) return;
        redLabel.SceneObject.SetActive(count > 0);
        redLabel.text = Math.Min(count, 99).ToString(CultureInfo.InvariantCulture);
    }

    private void OnFirstFrame()
    {
        EventDelegate.Add(toggle.onChange, OnToggleChange);
        UpdateColor();
    }

    private void OnObjectDestroyed()
    {
        if (toggle != null) EventDelegate.Remove(toggle.onChange, OnToggleChange);
    }
}
