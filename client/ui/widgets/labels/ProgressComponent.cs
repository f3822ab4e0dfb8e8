/*
 * Sets a bar and its caption in one call; both fields must be assigned before any method is used.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A progress bar with its text.</summary>
public class ProgressComponent : Component
{
    public ProgressBar progressBar = null!;
    public Label progressLabel = null!;

    public void SetVaule(float progress, string label) => (progressBar.value, progressLabel.text) = (progress, label);
    public float GetVaule() => progressBar.value;
}
