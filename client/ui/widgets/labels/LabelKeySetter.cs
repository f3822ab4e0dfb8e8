using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Sets the texts of several labels from language keys of the same index. A label without a key keeps its text.</summary>
public class LabelKeySetter : Component
{
    public string?[]? keys;
    public Label?[]? labels;

    private void OnFirstFrame()
    {
        for (var i = 0; i < labels?.Length && i < keys?.Length; i++)
            if (!string.IsNullOrEmpty(keys[i])) labels[i].Show(Language.GetContent(keys[i]));
    }
}
