using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the text of a key on the label of its object, once or on request.</summary>
public class LanguageText : Component
{
    public string? LanguageListID;

    private Label? text;

    private void OnCreated()
    {
        text = GetComponent<Label>();
        refreshUI();
    }

    public void refreshUI()
    {
        if (text != null) text.text = Language.GetContent(LanguageListID) ?? "";
    }
}
