namespace Cinderhold.Engine;

/// <summary>A component on a camera's object that changes its finished picture: edges, blur.</summary>
public interface IImageFilter
{
    /// <summary>Called for each picture of the camera; what the destination then holds is shown.</summary>
    void OnImageDrawn(RenderTexture source, RenderTexture? destination);
}
