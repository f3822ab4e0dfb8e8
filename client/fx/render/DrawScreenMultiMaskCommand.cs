/*
 * Records a command buffer that the interface camera runs after its opaque objects to fill a
 * screen-sized mask. The caller uses ClearBuffer, then AddMaskCommandFromGO for each place, then
 * SetDirty, which records the draws and publishes the mask as a global texture. OnCreated builds
 * the texture and the buffer, OnResized replaces the texture and records again from the kept list
 * of areas, and OnObjectDestroyed releases both.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Draws shapes at the places of chosen widgets and sprites into a mask with the size of the screen. All shaders can read the mask:
/// the dark screen of a lesson has holes there.
/// </summary>
public class DrawScreenMultiMaskCommand : Component
{
    public class RendererToMask
    {
        public TextureWidget? texture;
        public Renderer? renderer;
        public BlackTextureMaskType type;
        public Material? material;
        public float size = 1, xoffset, yoffset;
    }

    private static readonly ShaderProperty _shape = "_Main1Tex", _size = "_s", _xOffset = "_ofx", _yOffset = "_ofy", _shapeMask = "_shapeMaskTex";

    private RenderTexture? m_renderTexture;
    public Material? m_materialBuffer;
    private Material? _material;
    private CommandBuffer? _commandBuffer;
    private List<RendererToMask>? m_targetAreas;
    public ShapeMaskProfile? m_multiMaskProfile;

    private static Camera? Interface => UIManager.instance is { } manager && manager != null ? manager.uiCamera : null;

    /// <summary>Removes all shapes. Add the new ones after it, then call <see cref="SetDirty"/> to draw them in every frame.</summary>
    public void ClearBuffer()
    {
        m_targetAreas?.Clear();
        BeginCommands();
    }

    /// <summary>
    /// Keeps the object's renderer for SetDirty and draws nothing yet. The renderer of the widget's
    /// batch is tried first, and a sprite renderer is the fallback; an object with neither is
    /// ignored.
    /// </summary>
    public void AddMaskCommandFromGO(SceneObject? go, BlackTextureMaskType type, float size = 1, float xoffset = 0, float yoffset = 0)
    {
        m_targetAreas ??= [];
        if (go == null || m_materialBuffer == null) return;
        Renderer? renderer = go.GetComponent<TextureWidget>()?.Batch?.renderer;
        if (renderer == null) renderer = go.GetComponent<SpriteRenderer>();
        if (renderer == null) return;
        m_targetAreas.Add(new RendererToMask
        {
            renderer = renderer,
            type = type,
            size = size,
            xoffset = xoffset,
            yoffset = yoffset,
            material = new Material(m_materialBuffer)
        });
    }

    public void SetDirty()
    {
        if (m_materialBuffer == null || m_renderTexture == null || _material == null || _commandBuffer == null || m_targetAreas is not { Count: > 0 }) return;
        foreach (var area in m_targetAreas)
        {
            // Each area needs its own copy, since the buffer runs later: with one shared material,
            // the last area's shape, size and offsets would apply to all.
            if (area.material == null) area.material = new Material(m_materialBuffer);
            // A shape type beyond the profile's array gives no texture: with 4 masks, the values 0
            // to 3 have an entry.
            area.material.SetTexture(_shape, m_multiMaskProfile == null || (int)area.type >= m_multiMaskProfile.m_masks.Length
                ? null : m_multiMaskProfile.m_masks[(int)area.type]);
            area.material.SetFloat(_size, area.size);
            area.material.SetFloat(_xOffset, area.xoffset);
            area.material.SetFloat(_yOffset, area.yoffset);
            _commandBuffer.DrawRenderer(area.renderer!, area.material);
        }
        Shader.Globals.SetTexture(_shapeMask, m_renderTexture);
    }

    private void BeginCommands()
    {
        if (_commandBuffer == null || m_renderTexture == null) return;
        m_renderTexture.Discard();
        // Old commands must go before new ones are recorded, or each round would add to the last.
        // The target and the black clear come first because SetDirty's draws rely on them.
        _commandBuffer.Clear();
        _commandBuffer.SetTarget(m_renderTexture);
        _commandBuffer.ClearTarget(true, true, Color.Black);
    }

    private void OnCreated()
    {
        if (Interface is not { } camera) return;
        _commandBuffer = new CommandBuffer { Name = "RenderForward.RenderLoopJob_cmdmask" };
        TakeTexture();
        camera.AddCommandBuffer(CameraEvent.AfterOpaque, _commandBuffer);
        _material = GetComponent<SpriteRenderer>()?.UsedMaterial;
        Screen.Resized += OnResized;
    }

    private void TakeTexture()
    {
        m_renderTexture = RenderTexture.Rent(Screen.Width, Screen.Height, 0, ShaderHelper.GetPlatformSupportRenderTextureFormat());
        m_renderTexture.Filter = TextureFilter.Bilinear;
    }

    /// <summary>Creates the mask again, since it has the size of the screen.</summary>
    private void OnResized()
    {
        RenderTexture.Return(m_renderTexture);
        TakeTexture();
        // The recorded commands still name the returned texture, so they are recorded anew for the
        // new one.
        BeginCommands();
        SetDirty();
    }

    private void OnObjectDestroyed()
    {
        Screen.Resized -= OnResized;
        // The camera must drop the buffer before it is disposed.
        if (_commandBuffer != null) Interface?.RemoveCommandBuffer(CameraEvent.AfterOpaque, _commandBuffer);
        _commandBuffer?.Dispose();
        _commandBuffer = null;
        RenderTexture.Return(m_renderTexture);
        m_renderTexture = null;
        m_targetAreas?.Clear();
    }
}
