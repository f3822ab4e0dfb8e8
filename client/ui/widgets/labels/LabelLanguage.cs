using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the text of a language key in the label on the same object.</summary>
public class LabelLanguage : Component
{
    public string LanguageListID = "";

    private Label? text;

    public void UpdateText() => text.Show(Language.GetContent(LanguageListID));
    public void refreshUI() => UpdateText();

    private void OnCreated()
    {
        text = GetComponent<Label>();
        UpdateText();
    }
}
