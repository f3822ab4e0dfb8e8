using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hides the lower part of its object's skeleton.</summary>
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
