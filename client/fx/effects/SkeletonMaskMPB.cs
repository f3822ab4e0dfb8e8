using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Cuts the lower part of the skeleton beside it away.</summary>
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
