using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the text of a key on the label of its object, and updates it when the language changes.</summary>
public class LanguageString : Component
{
    public string? LanguageKey;

    private Label? mlabel;

    private void OnCreated()
    {
        mlabel = GetComponent<Label>();
        MessageDispatcher.AddListener("MSG_LANGUAGE_CHANGE", OnLanguageChange, immediate: true);
    }

    private void OnFirstFrame() => ShowText();

    private void OnObjectDestroyed() => MessageDispatcher.RemoveListener("MSG_LANGUAGE_CHANGE", OnLanguageChange, immediate: true);

    private void OnLanguageChange(Message message) => ShowText();

    private void ShowText()
    {
        if (!string.IsNullOrEmpty(LanguageKey) && mlabel != null) mlabel.text = Language.GetContent(LanguageKey);
    }
}
