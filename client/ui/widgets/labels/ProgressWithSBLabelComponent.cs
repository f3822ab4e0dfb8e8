/*
 * Sets a bar directly, but its caption in two chained steps: SetString, then ApplyTextChange on
 * the returned label.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A progress bar whose text changes often.</summary>
public class ProgressWithSBLabelComponent : Component
{
    public ProgressBar progressBar = null!;
    public UIStringBuilderNoWrapLabel progressLabel = null!;

    public void SetVaule(float progress, string label)
    {
        progressBar.value = progress;
        progressLabel.SetString(label).ApplyTextChange();
    }
}
