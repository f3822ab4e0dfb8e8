/*
 * Fills each configured label once, on the first frame, with the text that Language returns for
 * its key.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the texts of labels in the player's language.</summary>
public class GuideLanguageLabels : Component
{
    [Authored]
    public class GuideLabelParam
    {
        public Label? label;
        public string key = "";
    }

    public GuideLabelParam?[] labels = [];

    private void OnFirstFrame()
    {
        // Incomplete entries are skipped, and their labels keep their current text.
        foreach (var entry in labels)
            if (entry != null && entry.label != null && !string.IsNullOrEmpty(entry.key))
                entry.label.text = Language.GetContent(entry.key) ?? "";
    }
}
