using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// The visible renderers of one picture, sorted, and the draw calls that result. Neighbors in the order that look alike are drawn
/// by one call.
/// </summary>
internal sealed class DrawList
{
    private const int QuadCorners = 4;

    // The kind of an item in the order: a renderer, a renderer that is a ready quad, a sorting group, or a draw call without a
    // renderer. The other bits are its index.
    private const int Quad = 1 << 28, Group = 2 << 28, Extra = 3 << 28, Kind = 3 << 28, Number = Quad - 1;

    private readonly SortedKeys _order = new();
    private readonly List<DrawCall> _calls = [];
    private readonly Dictionary<SortingGroup, int> _groups = [];
    private readonly List<SortedKeys> _groupOrders = [];
    private QuadVertex[] _corners = new QuadVertex[256];

    // The versions of the ready quads whose corners are in the buffer, from this picture or the previous one. Most of a town stands
    // still, and its corners need not be written again.
    private int[] _written = new int[256 / QuadCorners];
    private int _cornerCount, _solidCalls;
    private Material? _only;

    /// <summary>Whether the list draws a single renderer outside of the usual order, whose entry may be outdated.</summary>
    public bool DrawsAlone => _only is not null;

    /// <summary>Finds and sorts what the camera sees.</summary>
    public void Fill(Camera camera)
    {
        var view = camera.WorldToCamera;
        var frustum = new Frustum(view * camera.Projection);
        DrawWatchers.TellBeforeDraw(frustum, camera.CullingMask);
        // When a text needs more room in its font's texture, the glyphs of texts written before it have moved. Then all is written
        // once more.
        for (int round = 0, rebuilds = -1; round < 3 && rebuilds != Font.Rebuilds; round++)
        {
            rebuilds = Font.Rebuilds;
            Clear();
            Gather(camera, view, frustum);
            _solidCalls = -1;
            Emit(_order);
        }
        if (_solidCalls < 0) _solidCalls = _calls.Count;
        SendAgain();
    }

    public void SendAgain() => Graphics.Device.SendQuads(_corners.AsSpan(0, _cornerCount));

    public void DrawSolid() => Draw(0, _solidCalls);
    public void DrawRest() => Draw(_solidCalls, _calls.Count);

    /// <summary>Draws everything again with another material but the same textures.</summary>
    public void DrawAllWith(Material material)
    {
        foreach (var listed in CollectionsMarshal.AsSpan(_calls))
        {
            var call = listed;
            call.Look.Texture = listed.Look.Texture ?? listed.Look.Material.MainTexture;
            call.Look.Material = material;
            call.Pass = 0;
            Graphics.Device.Draw(call);
        }
    }

    /// <summary>Draws one renderer, or one submesh, with one pass of another material.</summary>
    public void DrawAlone(Renderer renderer, Material material, int subMesh, int pass)
    {
        _only = material;
        renderer.Draw(this);
        SendAgain();
        var calls = CollectionsMarshal.AsSpan(_calls);
        foreach (ref var call in calls) (call.Look.Material, call.Pass) = (material, pass);
        for (int i = 0; i < calls.Length; i++)
            if (calls[i].SubMesh == subMesh) Draw(i, i + 1);
        _only = null;
    }

    public void Clear()
    {
        _calls.Clear();
        _order.Clear();
        _groups.Clear();
        _cornerCount = 0;
    }

    /// <summary>Adds quads, four corners each.</summary>
    public void AddQuads(in DrawLook look, ReadOnlySpan<QuadVertex> corners)
    {
        if (corners.Length == 0) return;
        Reserve(corners.Length);
        corners.CopyTo(_corners.AsSpan(_cornerCount));
        _written.AsSpan(_cornerCount / QuadCorners, corners.Length / QuadCorners).Clear();
        AddRun(look, corners.Length / QuadCorners);
    }

    public void AddMesh(Mesh mesh, int subMesh, in DrawLook look, Renderer of) => AddCall(new DrawCall
    {
        Look = look,
        Mesh = mesh,
        SubMesh = subMesh,
        ObjectToWorld = of.Transform.LocalToWorld,
        Lightmap = Lightmaps.Find(of.LightmapIndex),
        LightmapPlace = of.LightmapScaleOffset,
    });

    private void Reserve(int corners)
    {
        if (_cornerCount + corners <= _corners.Length) return;
        Array.Resize(ref _corners, Math.Max(_corners.Length * 2, _cornerCount + corners));
        Array.Resize(ref _written, _corners.Length / QuadCorners);
    }

    /// <summary>Draws the quads that were added last, as part of the previous call if they look alike.</summary>
    private void AddRun(in DrawLook look, int quads)
    {
        int first = _cornerCount / QuadCorners;
        _cornerCount += quads * QuadCorners;
        if (_calls.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_calls)[^1];
            if (last.QuadCount > 0 && look.Equals(last.Look))
            {
                last.QuadCount += quads;
                return;
            }
        }
        AddCall(new DrawCall { Look = look, FirstQuad = first, QuadCount = quads, ObjectToWorld = Matrix4x4.Identity });
    }

    private void AddCall(in DrawCall call)
    {
        if (_solidCalls < 0 && call.Look.Material.RenderQueue > DrawOrder.LastSolidQueue) _solidCalls = _calls.Count;
        _calls.Add(call);
    }

    // With twenty thousand sprites on the screen, this loop and the copying of corners take most of the frame.
    private void Gather(Camera camera, Matrix4x4 view, Frustum frustum)
    {
        var ahead = new Vector3(view.M13, view.M23, view.M33);
        float start = view.M43 - camera.NearClip;
        int mask = camera.CullingMask, picture = Painter.Picture;
        var entries = Renderers.Entries;
        var quads = Renderers.Quads;
        var rects = Renderers.QuadRects;
        var marks = Renderers.QuadMarks;
        var seenIn = Renderers.SeenIn;
        for (int i = 0; i < entries.Length; i++)
        {
            ref var entry = ref entries[i];
            if (entry.Stale != Stale.Nothing)
            {
                if (entry is { Stale: Stale.Place, IsQuad: true })
                {
                    quads[i].Follow(ref entry, rects[i]);
                    marks[i].Version = Renderers.NextQuadVersion();
                }
                else entry.Renderer!.Refresh(ref entry);
            }
            if ((entry.LayerBit & mask) == 0 || !frustum.Sees(entry.Center, entry.Radius)) continue;
            seenIn[i] = picture;
            ulong key = entry.Order | DrawOrder.ByDistance(Vector3.Dot(ahead, entry.Stand) + start);
            (entry.IsGrouped ? OrderWithin(entry.Renderer!.Group!, ahead, start) : _order).Add(key, entry.IsQuad ? Quad | i : i);
        }

        var extra = Painter.Extra;
        for (int i = 0; i < extra.Length; i++)
        {
            if ((extra[i].LayerBit & mask) == 0 || extra[i].Camera is { } only && !ReferenceEquals(only, camera)) continue;
            ref readonly var call = ref extra[i].Call;
            _order.Add(extra[i].Order | DrawOrder.ByDistance(Vector3.Dot(ahead, call.ObjectToWorld.Translation) + start), Extra | i);
        }
    }

    /// <summary>
    /// Sorts the members of a group. The group itself is one item in the order of the outer group, or of the whole picture.
    /// </summary>
    private SortedKeys OrderWithin(SortingGroup group, Vector3 ahead, float start)
    {
        if (_groups.TryGetValue(group, out int known)) return _groupOrders[known];
        int number = _groups.Count;
        _groups.Add(group, number);
        if (number == _groupOrders.Count) _groupOrders.Add(new SortedKeys());
        var members = _groupOrders[number];
        members.Clear();
        ulong key = DrawOrder.Of(group.SortingLayer, group.SortingOrder, DrawOrder.SeeThroughQueue)
            | DrawOrder.ByDistance(Vector3.Dot(ahead, group.Transform.Position) + start);
        (group.Outer is { } outer ? OrderWithin(outer, ahead, start) : _order).Add(key, Group | number);
        return members;
    }

    private void Emit(SortedKeys order)
    {
        order.Sort();
        var items = order.Items;
        for (int i = 0; i < items.Length;)
        {
            int number = items[i] & Number;
            switch (items[i] & Kind)
            {
                case Quad: i += AddReadyQuads(items[i..]); continue;
                case Group: Emit(_groupOrders[number]); break;
                case Extra: AddCall(Painter.Extra[number].Call); break;
                default: Renderers.Entries[number].Renderer!.Draw(this); break;
            }
            i++;
        }
    }

    /// <summary>Writes a run of consecutive ready quads that look alike, and returns their number.</summary>
    private int AddReadyQuads(ReadOnlySpan<int> items)
    {
        var marks = Renderers.QuadMarks;
        var quads = Renderers.Quads;
        int look = marks[items[0] & Number].Look, count = 0;
        Reserve(items.Length * QuadCorners);
        var corners = _corners.AsSpan(_cornerCount);
        var written = _written.AsSpan(_cornerCount / QuadCorners, items.Length);
        for (; count < items.Length && (items[count] & Kind) == Quad; count++)
        {
            int number = items[count] & Number;
            ref readonly var mark = ref marks[number];
            if (mark.Look != look) break;
            if (written[count] == mark.Version) continue;
            written[count] = mark.Version;
            quads[number].Write(corners.Slice(count * QuadCorners, QuadCorners));
        }
        AddRun(DrawLooks.Get(look), count);
        return count;
    }

    private void Draw(int from, int to)
    {
        var calls = CollectionsMarshal.AsSpan(_calls);
        for (int i = from; i < to; i++)
        {
            ref var call = ref calls[i];
            int passes = _only == null ? call.Look.Material.PassCount : 1;
            for (int pass = 0; pass < passes; pass++)
            {
                if (_only == null) call.Pass = pass;
                Graphics.Device.Draw(call);
            }
        }
    }
}
