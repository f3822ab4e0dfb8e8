namespace Cinderhold.Engine;

/// <summary>A component on a camera's object that changes the camera's finished picture, for example by a blur.</summary>
public interface IImageFilter
{
    /// <summary>Called for each picture of the camera. The content of the destination is then shown.</summary>
    void OnImageDrawn(RenderTexture source, RenderTexture? destination);
}
