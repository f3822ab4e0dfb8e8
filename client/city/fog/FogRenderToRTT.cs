using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Combines the child fog objects into one mesh. Before each frame, it draws the dense parts of that fog into a small texture,
/// blurs the texture and passes it to the shaders as "_mapsTex". The fog objects are collected once, shortly after the start.
/// </summary>
public class FogRenderToRTT : Component
{
    private const string BufferName = "RenderForward.RenderLoopJob_cmd", ShaderName = "ZAD/FogOfWar/VertexRevealDFS_RT";
    private const string LevelSetting = "fog_lv";
    private const float SecondsBeforeGathering = 0.3f;
    private const int DrawPass = 0, CopyPass = 1, BlurPass = 2;

    private static readonly ShaderProperty _offsets = "_offsets", _mapsTex = "_mapsTex";

    public Shader? m_shader;
    public float m_BlurRadius = 7.26f;
    public int m_DownSample = 2, m_Iteration = 3;

    private readonly List<MeshFilter> m_targets = [];
    private Camera? _camera;
    private RenderTexture? m_renderTexture, _rt1, _rt2;
    private CommandBuffer? _commandBuffer;
    private Material? _fogMat, _combineMat;
    private Mesh? _sh;
    private MeshRenderer? _meshRenderer;
    private Vector3 _thisOrgPos, _thisOrgScale;
    private Quaternion _thisOrgRot;
    private bool _awaitsGathering;

    // The settings with which the command buffer was created.
    private (float Radius, int Iterations)? _written;

    public static FogRenderToRTT? Instance { get; private set; }

    /// <summary>The camera that draws the texture of the fog before each frame.</summary>
    public Camera? BufferCamera
    {
        get => _camera;
        set
        {
            // The buffer must be removed from the previous camera. Otherwise that camera would not accept the buffer of the next
            // fog, which has the same name.
            if (value != _camera) Detach();
            _camera = value;
            Attach();
        }
    }

    public static void ResetStatic() => Instance = null;

    /// <summary>Changes the stored level of the fog between 200 (one mesh) and 500 (separate objects).</summary>
    public static void SetTargetFogLevel() => StoredSettings.Set(LevelSetting, StoredSettings.GetInt(LevelSetting) == 500 ? 200 : 500);

    /// <summary>Sets a white texture, with which the shader draws fog on the whole mesh.</summary>
    internal static void PublishFullFog() => Shader.Globals.SetTexture(_mapsTex, Texture2D.White);

    public void ActiveRenderer(bool active)
    {
        if ((_meshRenderer ?? GetComponent<MeshRenderer>()) is { } renderer) UITools.SetActiveVirtual(renderer.SceneObject, active);
    }

    /// <summary>Places the combined mesh, whose vertices are world positions. The parent is expected at (-1, 1, 0).</summary>
    public void RefreshFogMatrix() => (Transform.Rotation, Transform.LocalPosition) = (Quaternion.Identity, new Vector3(1, -1, 0));

    /// <summary>Called when the unlocked areas have changed. Does nothing, since the texture is drawn again for every frame.</summary>
    public void RefreshCallBack()
    {
    }

    public void ToDoDestroy()
    {
        if (_commandBuffer == null) return;
        Screen.Resized -= OnResized;
        Detach();
        _commandBuffer.Dispose();
        ReturnTextures();
        m_targets.Clear();
        if (_fogMat != null) _fogMat.Destroy();
        (_commandBuffer, _fogMat) = (null, null);
        PublishFullFog();
    }

    private void OnCreated()
    {
        if (Instance != null) Instance.ToDoDestroy();
        Instance = this;
        if (GetComponent<SortingGroup>() is { } group) (group.SortingLayerName, group.SortingOrder) = ("Default", 1);
        _thisOrgPos = Transform.LocalPosition;
        _thisOrgRot = Transform.LocalRotation;
        _thisOrgScale = Transform.LocalScale;
        _fogMat = new Material(ShaderName);
        _sh = new Mesh();
        _commandBuffer = new CommandBuffer { Name = BufferName };
        RentTextures();
        Screen.Resized += OnResized;
        Attach();
    }

    private void OnFirstFrame()
    {
        _awaitsGathering = true;
        StartRoutine(GatherSoon());
    }

    private void OnActivated()
    {
        Attach();
        // The routine has ended when the object was deactivated, so it must be started again.
        if (_awaitsGathering) StartRoutine(GatherSoon());
    }

    private void OnLateFrame()
    {
        if (_written != (m_BlurRadius, m_Iteration)) OnDoRenderObject();
    }

    private void OnDeactivated() => Detach();

    private void OnObjectDestroyed()
    {
        ToDoDestroy();
        if (_sh != null) _sh.Destroy();
    }

    private void OnResized()
    {
        ReturnTextures();
        RentTextures();
        OnDoRenderObject();
    }

    private IEnumerator GatherSoon()
    {
        yield return new WaitSeconds(SecondsBeforeGathering);
        if (!_awaitsGathering) yield break;
        _awaitsGathering = false;
        Gather();
        OnDoRenderObject();
    }

    private void Gather()
    {
        Transform.LocalPosition = _thisOrgPos;
        Transform.LocalRotation = _thisOrgRot;
        Transform.LocalScale = _thisOrgScale;
        m_targets.Clear();
        m_targets.AddRange(GetComponentsInChildren<MeshFilter>(includeInactive: true));
        int root = m_targets.FindIndex(static filter => filter.Name.Contains("fogroot", StringComparison.OrdinalIgnoreCase));
        if (root >= 0) m_targets.RemoveAt(root);

        var parts = new List<(Mesh, Matrix4x4)>();
        foreach (var filter in m_targets)
        {
            if (filter.Name == OpaqueFogObject.ObjectName && _combineMat == null) _combineMat = filter.GetComponent<Renderer>()?.SharedMaterial;
            if (filter.SharedMesh != null) parts.Add((filter.SharedMesh, filter.Transform.LocalToWorld));
            filter.SceneObject.SetActive(false);
        }

        if (_sh != null) _sh.Destroy();
        _sh = new Mesh { Name = "merged fog" };
        _sh.Combine(parts.ToArray());
        (GetComponent<MeshFilter>() ?? AddComponent<MeshFilter>()).SharedMesh = _sh;
        // The loop also deactivates this object if it already has a mesh.
        SceneObject.SetActive(true);
        _meshRenderer = GetComponent<MeshRenderer>() ?? AddComponent<MeshRenderer>();
        _meshRenderer.SharedMaterial = _combineMat;
        RefreshFogMatrix();
    }

    /// <summary>Fills the command buffer. The commands are the same for every frame, so this is only necessary after a change.</summary>
    private void OnDoRenderObject()
    {
        if (_fogMat == null || _meshRenderer == null || _commandBuffer is not { } buffer) return;
        var (texture, small, other) = (m_renderTexture!, _rt1!, _rt2!);
        texture.Discard();
        small.Discard();
        other.Discard();
        buffer.Clear();
        buffer.SetTarget(texture);
        buffer.ClearTarget(true, true, Color.Black);
        buffer.DrawRenderer(_meshRenderer, _fogMat, 0, DrawPass);
        buffer.Copy(texture, small, _fogMat, CopyPass);
        for (int i = 0; i < m_Iteration; i++)
        {
            buffer.SetGlobalVector(_offsets, new Vector4(0, m_BlurRadius, 0, 0));
            buffer.Copy(small, other, _fogMat, BlurPass);
            buffer.SetGlobalVector(_offsets, new Vector4(m_BlurRadius, 0, 0, 0));
            buffer.Copy(other, small, _fogMat, BlurPass);
        }
        buffer.Copy(small, texture, _fogMat, CopyPass);
        buffer.SetGlobalTexture(_mapsTex, texture);
        _written = (m_BlurRadius, m_Iteration);
    }

    private void Attach()
    {
        if (_camera == null || _commandBuffer == null) return;
        if (_camera.GetCommandBuffers(CameraEvent.BeforeOpaque).All(static buffer => buffer.Name != BufferName))
            _camera.AddCommandBuffer(CameraEvent.BeforeOpaque, _commandBuffer);
    }

    private void Detach()
    {
        if (_camera != null && _commandBuffer != null) _camera.RemoveCommandBuffer(CameraEvent.BeforeOpaque, _commandBuffer);
    }

    private void RentTextures()
    {
        var format = ShaderHelper.GetPlatformSupportRenderTextureFormat();
        m_renderTexture = RenderTexture.Rent(Screen.Width / 2, Screen.Height / 2, 0, format);
        _rt1 = RenderTexture.Rent(Screen.Width >> m_DownSample, Screen.Height >> m_DownSample, 0, format);
        _rt2 = RenderTexture.Rent(Screen.Width >> m_DownSample, Screen.Height >> m_DownSample, 0, format);
    }

    private void ReturnTextures()
    {
        RenderTexture.Return(m_renderTexture);
        RenderTexture.Return(_rt1);
        RenderTexture.Return(_rt2);
        m_renderTexture = null;
        _rt1 = null;
        _rt2 = null;
    }
}
