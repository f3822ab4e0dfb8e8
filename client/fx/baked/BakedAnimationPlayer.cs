/*
 * Plays animations that have a whole mesh per frame. The first player to be created makes a shared
 * BakedAnimationUpdateFacade, whose updateEvent calls DoUpdate of the players. The first DoUpdate
 * runs DoInitialize, which indexes the clips and shows the default one; from then on DoUpdate
 * advances the time, derives a frame from it and calls Show when the frame has changed. Meshes are
 * built on demand and stored in the frames, so players of the same clip share them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays baked animations: sets the mesh of the current frame on the mesh filter of its object.</summary>
public class BakedAnimationPlayer : Component
{
    /// <summary>
    /// The speed of a clip in this player only. It is kept apart from the clip, which other players
    /// may share.
    /// </summary>
    public class RuntimeClipContext
    {
        public float speed = 1;
    }

    private static BakedAnimationUpdateFacade? _updateManager;

    /// <summary>The clip that plays at the start; the first one when empty.</summary>
    public string defaultClip = "";
    public BakedAnimationClip?[] clips = [];
    public BakedAnimationModel? model;

    private float _currentTime;
    private MeshFilter? _filter;
    private BakedAnimationClip? _currentClip;
    /// <summary>
    /// The fields for frames, rate, length and loop are copies that Take makes, so a change to the
    /// clip has no effect here until it is taken again.
    /// </summary>
    private BakedFrameInfo[] _currentFrames = [];
    private float _currentFps;
    private BakedFrameInfo? _lastFrame;
    private int _currentFrameLen;
    private bool _currentLoop = true;
    private RuntimeClipContext _currentContext = new();
    /// <summary>
    /// Null until DoInitialize has run, which also serves as the sign that the player is not
    /// initialized.
    /// </summary>
    private Dictionary<string, BakedAnimationClip>? _clipMap;
    private readonly Dictionary<string, RuntimeClipContext> _contextMap = [];
    private bool _isPlaying = true;

    public BakedAnimationClip? currentClip => _currentClip;
    public BakedFrameInfo? currentFrame => _lastFrame;

    public static void ResetStatic() => _updateManager = null;

    /// <summary>Plays a clip, beginning at a time. For an unknown clip, the player stops at the last frame of the current clip.</summary>
    public void Play(string clipName, float time)
    {
        (_currentTime, _isPlaying) = (time, true);
        // Before initialization the clip can't be looked up, so its name becomes the default that
        // DoInitialize takes. The start time set above is kept.
        if (_clipMap == null)
        {
            defaultClip = clipName;
            return;
        }
        if (_currentClip?.clipName != clipName)
        {
            // A null clip makes DoUpdate return early, which leaves the last mesh in place.
            _currentClip = _clipMap.GetValueOrDefault(clipName);
            if (_currentClip == null) return;
        }
        // Taking the clip also when it is the current one resets its speed to the clip's own.
        Take(_currentClip!);
        // The filter is still missing if initialization found no clip to show, so it is fetched
        // now.
        if (_filter == null) GenerateMesh();
    }

    /// <summary>
    /// The mesh stays as it is: the first frame appears only when Resume lets DoUpdate go on from
    /// time zero.
    /// </summary>
    public void Stop() => (_isPlaying, _currentTime) = (false, 0);
    public void Pause() => _isPlaying = false;
    public void Resume() => _isPlaying = true;

    /// <summary>
    /// Before initialization there is no map yet, so the array is searched.
    /// </summary>
    public BakedAnimationClip? GetClip(string clipName) =>
        _clipMap != null ? _clipMap.GetValueOrDefault(clipName) : clips.FirstOrDefault(clip => clip != null && clip.clipName == clipName);

    /// <summary>
    /// A clip that was neither played nor adjusted gets speed 1 here, not the clip's own speed.
    /// </summary>
    public RuntimeClipContext GetContext(string clipName) =>
        _contextMap.TryGetValue(clipName, out var known) ? known : _contextMap[clipName] = new RuntimeClipContext();

    /// <summary>Multiplies the clip's own speed, until the clip is played again.</summary>
    public void SetRuntimeClipSpeed(string clipName, float speed)
    {
        // A clip speed of 0.5 set with 2 is stored as 1. The current clip uses the same context
        // object, so the change counts from the next DoUpdate. Unknown names are ignored.
        if (GetClip(clipName) is { } clip) GetContext(clipName).speed = clip.speed * speed;
    }

    public float GetRuntimeClipSpeed(string clipName) => GetContext(clipName).speed;

    /// <summary>Returns the length of a clip at its current speed in seconds.</summary>
    public float GetRuntimeClipLength(string clipName) => GetClip(clipName) is { } clip ? clip.length / GetContext(clipName).speed : 0;

    public void DoInitialize()
    {
        _clipMap = [];
        // The first clip is the default only if no name was set, neither in the field nor by an
        // early Play.
        if (clips.Length > 0 && defaultClip == "" && clips[0] is { } first) defaultClip = first.clipName;
        foreach (var clip in clips)
        {
            if (clip == null) continue;
            if (clip.clipName == defaultClip)
            {
                _currentClip = clip;
                Take(clip);
            }
            _clipMap[clip.clipName] = clip;
        }
        GenerateMesh();
    }

    /// <summary>Shows the first frame of the current clip.</summary>
    public void GenerateMesh()
    {
        // Returning before the filter is fetched leaves it null, which lets a later Play try
        // again.
        if (_currentClip == null || model == null || _currentFrames.Length == 0) return;
        _filter = GetComponent<MeshFilter>();
        Show(_currentFrames[0]);
    }

    public void DoUpdate(float deltaTime)
    {
        if (!Enabled) return;
        // Initialization waits for the first update, so a Play or a change of clips made right
        // after creation still counts.
        if (_clipMap == null) DoInitialize();
        // The length check also prevents a remainder by zero below.
        if (_currentClip == null || model == null || !_isPlaying || _currentFrameLen == 0) return;
        _currentTime += _currentContext.speed * deltaTime;
        // The cast drops the fraction toward zero. With 10 frames, a looping clip turns 23 into 3
        // and -3 into 7, while one without loop stops at 9 and 0.
        int frame = (int)(_currentTime * _currentFps);
        // The time is negative when a clip runs backwards past its start.
        frame = _currentLoop ? (frame % _currentFrameLen + _currentFrameLen) % _currentFrameLen : Math.Clamp(frame, 0, _currentFrameLen - 1);
        // Several updates can fall into one frame of the clip, and then the mesh is not assigned
        // again.
        if (!ReferenceEquals(_currentFrames[frame], _lastFrame)) Show(_currentFrames[frame]);
    }

    private void Take(BakedAnimationClip clip)
    {
        _currentFrames = clip.frames;
        _currentFps = clip.fps;
        _currentFrameLen = clip.frames.Length;
        _currentLoop = clip.loop;
        // The context is shared with GetContext, so setting the speed below discards an earlier
        // SetRuntimeClipSpeed for this clip.
        _currentContext = GetContext(clip.clipName);
        _currentContext.speed = clip.speed;
    }

    private void Show(BakedFrameInfo frame)
    {
        _lastFrame = frame;
        // The model of whichever player shows the frame first supplies the triangles and texture
        // coordinates for all later ones.
        if (frame.mesh == null) frame.mesh = Build(frame, model!);
        if (_filter != null) _filter.SharedMesh = frame.mesh;
    }

    private static Mesh Build(BakedFrameInfo frame, BakedAnimationModel model)
    {
        var mesh = new Mesh { Vertices = frame.vertices, Uv = model.uv, Triangles = model.triangles };
        for (int i = 0; i < model.subMeshTriangles.Length; i++) mesh.SetTriangles(model.subMeshTriangles[i].triangles, i);
        // The mesh belongs to no single player, so it is recorded in the facade's common list.
        BakedAnimationUpdateFacade.allMeshes.Add(mesh);
        return mesh;
    }

    private void OnCreated()
    {
        Enabled = true;
        // Later players find the manager and only subscribe. After ResetStatic the next player
        // makes a new one.
        if (_updateManager == null) _updateManager = new SceneObject("BakedAnimationUpdateManager").AddComponent<BakedAnimationUpdateFacade>();
        _updateManager.updateEvent += DoUpdate;
    }

    private void OnObjectDestroyed()
    {
        // Without this the manager would go on updating a destroyed player.
        if (_updateManager != null) _updateManager.updateEvent -= DoUpdate;
        _clipMap = null;
        (_currentClip, _lastFrame) = (null, null);
    }
}
