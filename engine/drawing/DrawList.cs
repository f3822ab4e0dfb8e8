/*
 * Turns what a camera sees into calls to the device. Fill has Gather store a sort key and an item
 * number for each visible renderer, group and extra call; Emit then walks the items in order and
 * hands this list to each renderer to draw into. AddCall notes where the see-through part begins,
 * and DrawSolid and DrawRest send the two ranges. Fill only appends, so Clear must run before the
 * list is filled again.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>
/// One picture: what the camera sees, put in order, and the calls to the device that come of it. Neighbors in the order
/// that are drawn alike become one call.
/// </summary>
internal sealed class DrawList
{
    private const int QuadCorners = 4;

    // What an item in the order stands for: a renderer's place in the list, or one of these with a number.
    private const int Extra = 1 << 30, Group = 1 << 29, Number = Group - 1;

    private readonly SortedKeys _order = new();
    private readonly List<DrawCall> _calls = [];
    private readonly Dictionary<SortingGroup, int> _groups = [];
    /// <summary>
    /// Kept from picture to picture and reused by number; only the first ones, as many as _groups
    /// has entries, belong to the current picture.
    /// </summary>
    private readonly List<SortedKeys> _groupOrders = [];
    private QuadVertex[] _corners = new QuadVertex[256];
    /// <summary>
    /// _solidCalls is the index at which DrawRest begins, and -1 while Emit has not yet met a
    /// see-through call.
    /// </summary>
    private int _cornerCount, _solidCalls;
    /// <summary>
    /// Set only during DrawAlone. Draw then sends each call once, with the pass it already holds.
    /// </summary>
    private Material? _only;

    /// <summary>Finds and orders what the camera sees.</summary>
    public void Fill(Camera camera)
    {
        Gather(camera);
        // Comes when SeenIn is already set for this picture, but before any renderer is asked for
        // its quads or meshes.
        DrawWatchers.TellBeforeDraw();
        _solidCalls = -1;
        Emit(_order);
        // No call was see-through, so DrawSolid takes them all and DrawRest has an empty range.
        if (_solidCalls < 0) _solidCalls = _calls.Count;
        SendAgain();
    }

    /// <summary>
    /// The device draws from the quads it was sent last, so this list must be sent again if other
    /// quads were sent in between.
    /// </summary>
    public void SendAgain() => Graphics.Device.SendQuads(_corners.AsSpan(0, _cornerCount));

    public void DrawSolid() => Draw(0, _solidCalls);
    public void DrawRest() => Draw(_solidCalls, _calls.Count);

    /// <summary>Draws one renderer, or one submesh of it, through a pass of another material.</summary>
    public void DrawAlone(Renderer renderer, Material material, int subMesh, int pass)
    {
        // Expects an empty list, since the loop below gives the material and pass to every call in
        // it.
        _only = material;
        renderer.Draw(this);
        SendAgain();
        var calls = CollectionsMarshal.AsSpan(_calls);
        foreach (ref var call in calls) (call.Material, call.Pass) = (material, pass);
        for (int i = 0; i < calls.Length; i++)
            if (calls[i].SubMesh == subMesh) Draw(i, i + 1);
        _only = null;
    }

    /// <summary>
    /// Empties the picture but keeps the buffers. OrderWithin clears a group's order when it takes
    /// it up again.
    /// </summary>
    public void Clear()
    {
        _calls.Clear();
        _order.Clear();
        _groups.Clear();
        _cornerCount = 0;
    }

    /// <summary>Adds quads, four corners each.</summary>
    public void AddQuads(Material material, Texture? texture, MaterialPropertyBlock? block, MaskInteraction mask, ReadOnlySpan<QuadVertex> corners)
    {
        if (corners.Length == 0) return;
        // Grows to double or to the need, whichever is more: with 256 corners full, 4 more make
        // 512, but 600 more make 856.
        if (_cornerCount + corners.Length > _corners.Length) Array.Resize(ref _corners, Math.Max(_corners.Length * 2, _cornerCount + corners.Length));
        corners.CopyTo(_corners.AsSpan(_cornerCount));
        // Counted in quads, so corners must come in fours: 8 already there and 4 new ones give
        // first 2 and count 1.
        int first = _cornerCount / QuadCorners, count = corners.Length / QuadCorners;
        _cornerCount += corners.Length;

        if (_calls.Count > 0)
        {
            ref var last = ref CollectionsMarshal.AsSpan(_calls)[^1];
            // Only the last call can grow, because its quads end where the new ones begin. A mesh
            // has a QuadCount of 0 and so breaks the run.
            if (last.QuadCount > 0 && ReferenceEquals(last.Material, material) && ReferenceEquals(last.Texture, texture) && ReferenceEquals(last.Block, block) && last.Mask == mask)
            {
                last.QuadCount += count;
                return;
            }
        }
        AddCall(new DrawCall { Material = material, Texture = texture, Block = block, Mask = mask, FirstQuad = first, QuadCount = count, ObjectToWorld = Matrix4x4.Identity });
    }

    public void AddMesh(Mesh mesh, int subMesh, Material material, MaterialPropertyBlock? block, MaskInteraction mask, in Matrix4x4 place) =>
        AddCall(new DrawCall { Mesh = mesh, SubMesh = subMesh, Material = material, Block = block, Mask = mask, ObjectToWorld = place });

    private void AddCall(in DrawCall call)
    {
        // Sorting layers come before the queue, so solid calls may still follow; they go to the
        // rest as well, which keeps the order.
        if (_solidCalls < 0 && call.Material.RenderQueue > DrawOrder.LastSolidQueue) _solidCalls = _calls.Count;
        _calls.Add(call);
    }

    // With twenty thousand sprites on the screen this loop and the copying of their corners are most of a frame.
    private void Gather(Camera camera)
    {
        var view = camera.WorldToCamera;
        var frustum = new Frustum(view * camera.Projection);
        // The dot product of a world point with the view's third column, plus M43, is its depth.
        // Start also takes off the near plane: depth 10 with a near plane at 0.3 sorts as 9.7.
        var ahead = new Vector3(view.M13, view.M23, view.M33);
        float start = view.M43 - camera.NearClip;
        int mask = camera.CullingMask, picture = Painter.Picture;
        var entries = Renderers.Entries;
        for (int i = 0; i < entries.Length; i++)
        {
            ref var entry = ref entries[i];
            // A hole is not stale and its layer bit is 0, so the next test drops it before its
            // null renderer is touched.
            if (entry.IsStale) entry.Renderer!.Refresh(ref entry);
            if ((entry.LayerBit & mask) == 0 || !frustum.Sees(entry.Center, entry.Radius)) continue;
            entry.SeenIn = picture;
            ulong key = entry.Order | DrawOrder.ByDistance(Vector3.Dot(ahead, entry.Stand) + start);
            (entry.IsGrouped ? OrderWithin(entry.Renderer!.Group!, ahead, start) : _order).Add(key, i);
        }

        var extra = Painter.Extra;
        for (int i = 0; i < extra.Length; i++)
        {
            // An extra call that names no camera is for all of them.
            if ((extra[i].LayerBit & mask) == 0 || extra[i].Camera is { } only && !ReferenceEquals(only, camera)) continue;
            ref readonly var call = ref extra[i].Call;
            _order.Add(extra[i].Order | DrawOrder.ByDistance(Vector3.Dot(ahead, call.ObjectToWorld.Translation) + start), Extra | i);
        }
    }
    /// <summary>The order of a group's members. The group itself is one item in that of the group around it, or of all.</summary>
    private SortedKeys OrderWithin(SortingGroup group, Vector3 ahead, float start)
    {
        // A group enters at its first visible member, so one without any leaves no item.
        if (_groups.TryGetValue(group, out int known)) return _groupOrders[known];
        int number = _groups.Count;
        _groups.Add(group, number);
        // Must happen before the call for the outer group, which takes the next number: the inner
        // one gets 0, the outer one 1.
        if (number == _groupOrders.Count) _groupOrders.Add(new SortedKeys());
        var members = _groupOrders[number];
        members.Clear();
        ulong key = DrawOrder.Of(group.SortingLayer, group.SortingOrder, DrawOrder.SeeThroughQueue) | DrawOrder.ByDistance(Vector3.Dot(ahead, group.Transform.Position) + start);
        (group.Outer is { } outer ? OrderWithin(outer, ahead, start) : _order).Add(key, Group | number);
        return members;
    }

    private void Emit(SortedKeys order)
    {
        order.Sort();
        var entries = Renderers.Entries;
        foreach (int item in order.Items)
        {
            // Group | 3 is 536870915, which lies between Group and Extra; masking with Number
            // gives back 3.
            if (item < Group) entries[item].Renderer!.Draw(this);
            else if (item < Extra) Emit(_groupOrders[item & Number]);
            else AddCall(Painter.Extra[item & Number].Call);
        }
    }

    private void Draw(int from, int to)
    {
        var calls = CollectionsMarshal.AsSpan(_calls);
        for (int i = from; i < to; i++)
        {
            ref var call = ref calls[i];
            int passes = _only == null ? call.Material.PassCount : 1;
            for (int pass = 0; pass < passes; pass++)
            {
                if (_only == null) call.Pass = pass;
                Graphics.Device.Draw(call);
            }
        }
    }
}
