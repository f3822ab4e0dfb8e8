namespace GPUInstanceRenderer;

/// <summary>Whether crowds are drawn in one go.</summary>
public enum RendererSupportStatus { Support, NotSupport, Disable, Exception }
