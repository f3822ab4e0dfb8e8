namespace GPUInstanceRenderer;

/// <summary>Whether crowds can be drawn with instancing.</summary>
public enum RendererSupportStatus { Support, NotSupport, Disable, Exception }
