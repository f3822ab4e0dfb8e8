using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A small window with a text or a player's head above up to three buttons. Every button closes the window.</summary>
public sealed class ChatChoiceWindow : Window
{
    private const int HeightWithoutChoices = 350, ChoiceHeight = 140;

    private readonly SceneObject[] _buttons;
    private int _used;

    public ChatChoiceWindow(string title, string words) : base("UI/Chat/ChatChoice")
    {
        Part<Label>("title").text = title;
        Part<Label>("words").text = words;
        _buttons = Parts("choices");
        foreach (var button in _buttons) button.SetActive(false);
        Part<SpriteWidget>("frame").height = HeightWithoutChoices;
    }

    public ChatChoiceWindow WithHead(string head, string frame)
    {
        Part("head").SetActive(true);
        Part<GeneralPhoto>("head").Init(head, frame);
        return this;
    }

    /// <param name="chosen">The action; null shows the button as disabled.</param>
    public ChatChoiceWindow Offer(string textKey, Action? chosen)
    {
        var button = _buttons[_used++];
        button.SetActive(true);
        button.GetComponentInChildren<Label>(true)!.text = Language.GetContent(textKey);
        Part<SpriteWidget>("frame").height += ChoiceHeight;
        if (chosen == null) button.GetComponent<Button>()!.isEnabled = false;
        else OnClick(button, () => Choose(chosen));
        return this;
    }

    // The window still receives clicks during its closing animation, so only the first one counts.
    private void Choose(Action chosen)
    {
        if (Find<ChatChoiceWindow>() != this) return;
        Close();
        chosen();
    }
}
