using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides the lower part of its object's skeleton, and with it that of all others that share its material.</summary>
public class SkeletonMaskMPB : Component
{
    private static readonly ShaderProperty _cut = "_Cut";

    [NotAuthored] public SkeletonUIRenderer? m_skeletonRenderer;
    public float m_skeletonCut;

    private void OnActivated()
    {
        m_skeletonRenderer = GetComponent<SkeletonUIRenderer>();
        if (m_skeletonRenderer == null) return;
        m_skeletonRenderer.Initialize(false);
        m_skeletonRenderer.Material?.SetFloat(_cut, m_skeletonCut);
    }
}
