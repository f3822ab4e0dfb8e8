/*
 * Checks the helpers for scene objects: finding children and components, layers, parents,
 * positions, meshes, rays and random choice. Most hierarchies come from Tree, which builds them
 * from a short text, and Part picks an object out of them by its letter. World is created for each
 * test and carries out delayed destruction when it steps.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;
using ZGame;

namespace Cinderhold.Tests.Foundation;

public sealed class SceneHelperTests : IDisposable
{
    private readonly World _world = new();
    public void Dispose() => _world.Dispose();

    public sealed class Mark : Component;

    // Creates objects from a text: "a(b(c)d)" is a with the children b and d, and c below b. An object with a capital letter has a
    // Mark.
    private static SceneObject Tree(string text)
    {
        SceneObject? root = null, last = null;
        Transform? parent = null;
        foreach (var letter in text)
        {
            // An opening bracket makes the latest object the parent of what follows, and a closing
            // one goes back up a level. The text must therefore start with a letter and have
            // matching brackets.
            if (letter == '(') parent = last!.Transform;
            else if (letter == ')') parent = parent!.Parent;
            else
            {
                last = new SceneObject(letter.ToString());
                if (char.IsUpper(letter)) last.AddComponent<Mark>();
                last.Transform.SetParent(parent);
                root ??= last;
            }
        }

        return root!;
    }

    /// <summary>
    /// Searches the whole tree. A wrong letter gives null, which shows only when the caller uses
    /// the result.
    /// </summary>
    private static SceneObject Part(SceneObject root, string name) => CommonUtil.GetChildByName(root, name, true)!;

    [Fact]
    public void Children_are_found_by_name_depth_first()
    {
        var root = Tree("a(b(c)c(e))");
        // The c below b is found before the direct child c, because b is searched to the bottom
        // first. Without recursion only direct children count.
        Assert.Equal("a/b/c", CommonUtil.GetSceneObjectFullPath(Part(root, "c")));
        Assert.Equal("a/c", CommonUtil.GetSceneObjectFullPath(CommonUtil.GetChildByName(root, "c", false)!));
        Assert.Null(CommonUtil.GetChildByName(root, "e", false));
        Assert.Equal("a/c/e", CommonUtil.GetSceneObjectFullPath(LuaHelper.GetChild(root, "c/e")!));
        Assert.Equal(2, CompentTool.FindChilrens(Tree("a(bcb)").Transform, "b").Count);
    }

    [Theory]
    [InlineData("a(Bcd)", "d", "B")] // a sibling before it
    [InlineData("a(cDe)", "c", null)] // never one behind it
    [InlineData("A(bc)", "c", "A")]
    [InlineData("a(B(c)d(e(f)))", "f", "B")] // those before its parents
    public void The_nearest_component_is_looked_for_upwards(string tree, string from, string? expected) =>
        Assert.Equal(expected, CompentTool.FindCompentBySilingParent<Mark>(Part(Tree(tree), from).Transform, 0)?.Name);

    [Fact]
    public void Components_are_found_below_or_above_or_added()
    {
        var root = Tree("A(b(C)D)");
        // The Mark of the root itself does not count, and C comes before D because the search goes
        // depth first.
        Assert.Equal("C", GameUtils.FindChildTypeRecursive<Mark>(root.Transform)!.Name);
        Assert.Equal("A", CommonUtil.FindInParent(typeof(Mark), Part(root, "b"))!.Name);
        Assert.Same(root.GetComponent<Mark>(), GameUtils.GetOrAddComponent<Mark>(root));
        Assert.Null(LuaHelper.GetOrAddComponent(root, "none", typeof(Mark)));
        // The left side runs first and adds the missing Mark, which the right side then finds.
        Assert.Same(LuaHelper.GetOrAddComponent(root, "b", typeof(Mark)), Part(root, "b").GetComponent<Mark>());
        Assert.IsType<RunTimer>(LuaHelper.GetOrAddComponent(root, "RunTimer"));
        Assert.IsType<Camera>(LuaHelper.GetOrAddComponent(root, "Camera"));
        Assert.Null(LuaHelper.GetType("NoSuchType"));
        RunTimer.ResetStatic();
    }

    [Fact]
    public void Layers_go_down_the_tree()
    {
        var root = Tree("a(b(c)d)");
        LuaHelper.SetLayerSelf(Part(root, "b"), 5);
        LuaHelper.SetLayer(root, 5);
        // The c below b stays at 0: SetLayer does not reach it, as b already had layer 5.
        // SetSceneObjectLayer and SetLayerByName do reach it.
        Assert.Equal((5, 5, 0, 5), (root.Layer, Part(root, "b").Layer, Part(root, "c").Layer, Part(root, "d").Layer));
        CommonUtil.SetSceneObjectLayer(root, 7);
        Assert.Equal(7, Part(root, "c").Layer);
        LuaHelper.SetLayerByName(root, "UI");
        Assert.Equal(Layers.Number("UI"), Part(root, "c").Layer);
    }

    [Fact]
    public void Objects_take_the_place_of_others_and_lose_their_children_at_once()
    {
        var root = Tree("a(bcd)");
        var (b, p) = (Part(root, "b").Transform, new SceneObject("p").Transform);
        b.LocalPosition = new Vector3(1, 2, 3);
        // Here p takes over b's parent and local position, and b becomes its child without moving
        // in the world.
        CommonUtil.SetParentToCurrentPosition(b, p);
        Assert.Equal((root.Transform, p, new Vector3(1, 2, 3), new Vector3(1, 2, 3)), (p.Parent, b.Parent, p.LocalPosition, b.Position));

        var c = Part(root, "c");
        root.SetActive(false);
        CommonUtil.ClearChildren(root.Transform);
        // The children are detached at once but destroyed only with the next step; until then c
        // must stay inactive. Afterwards the null checks of both helpers treat the destroyed
        // object as null.
        Assert.Equal((0, false, false), (root.Transform.ChildCount, c.IsDestroyed, c.ActiveInHierarchy));
        _world.Step();
        Assert.True(c.IsDestroyed && CommonUtil.LogIsNull(c, "c") && LuaHelper.IsNull(c));
    }

    [Fact]
    public void Scripts_place_objects_by_plain_numbers()
    {
        var at = new SceneObject();
        at.Transform.LocalPosition = Vector3.One;
        LuaHelper.AddLocalPositionY(at, 2);
        LuaHelper.SetLocalPositionX(at.Transform, 5);
        Assert.Equal(new Vector3(5, 3, 1), at.Transform.LocalPosition);
        // The last four numbers are a quaternion: (0, 1, 0, 0) turns by 180 degrees about Y, so
        // forward becomes -Z.
        LuaHelper.SetPositionAndRotation(at.Transform, 1, 2, 3, 0, 1, 0, 0);
        Assert.True(at.Transform.Forward.Near(-Vector3.UnitZ)); // half a turn about the upright axis
        at.DestroyNow();
        // On a destroyed object SetPosition does nothing, while SetLocalPositionX throws; scripts
        // cannot expect the same from both.
        LuaHelper.SetPosition(at.Transform, 9, 9, 9);
        Assert.Throws<NullReferenceException>(() => LuaHelper.SetLocalPositionX(at.Transform, 9));
    }

    [Fact]
    public void A_flat_mesh_and_a_scaled_texture_are_made()
    {
        var mesh = CommonUtil.CreateXYPlaneMesh(2, 1, calculateNormals: true);
        Assert.Equal((4, 6, "ScriptedMesh", 1f), (mesh.VertexCount, mesh.Triangles.Length, mesh.Name, mesh.Normals[0].Z));

        var source = new Texture2D(2, 1);
        source.SetPixel(0, 0, Color.Black);
        source.SetPixel(1, 0, Color.White);
        var scaled = CommonUtils.ScaleTexture(source, 4, 2);
        Assert.Equal((4, 2), (scaled.Width, scaled.Height));
        // The source is black on the left and white on the right, so brightness must grow with x
        // after scaling.
        Assert.True(scaled.GetPixel(3, 1).R > scaled.GetPixel(1, 1).R);
        // Count is one past the last index, yet the level reads 2 afterwards.
        CommonUtils.SetQualitySettingsLevel(Quality.Levels.Count);
        Assert.Equal(2, Quality.Level);
    }

    [Fact]
    public void A_ray_finds_the_nearest_solid_object()
    {
        var camera = new SceneObject().AddComponent<Camera>();
        // The farther box is made first, so a result that followed the order of creation would be
        // wrong.
        foreach (var z in new[] { 20, 10 })
        {
            var box = new SceneObject("box " + z);
            box.Transform.Position = new Vector3(0, 0, z);
            box.AddComponent<BoxCollider>();
        }

        var ray = new Ray(Vector3.Zero, Vector3.UnitZ);
        Assert.True(Physics.Raycast(ray, out var hit));
        // The box is 1 deep around z = 10, so its front lies at 9.5, and a ray of length 9 falls
        // short.
        Assert.Equal(("box 10", 9.5f), (hit.Collider!.Name, hit.Distance));
        Assert.False(Physics.Raycast(ray, out _, maxDistance: 9));
        hit.Collider.SceneObject.Layer = Layers.Number("IgnoreRaycast");
        Assert.True(Physics.Raycast(ray, out hit));
        Assert.Equal("box 20", hit.Collider!.Name);
        camera.Transform.LookAt(-Vector3.UnitZ);
        // The camera now looks away from both boxes; no hit is reported as the distance -1.
        Assert.Equal(-1, CommonUtils.MousePhysicsHit(camera).Distance);
    }

    [Theory]
    [InlineData("0 5 0", 1)]
    [InlineData("0", 0)]
    [InlineData("", -1)]
    public void Weights_choose_an_index(string weights, int expected)
    {
        // Splitting an empty text leaves one empty entry, which int.Parse would reject; removing
        // it gives the empty array for the -1 row.
        var array = weights.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray();
        // Repeated because the choice is random: an index with weight 0 must not turn up beside
        // one with weight 5. If the only weight is 0, index 0 is returned.
        for (var i = 0; i < 100; i++) Assert.Equal(expected, GameUtils.RandomIndexByWeight(array));
    }

    [Fact]
    public void Shuffled_entries_never_stay()
    {
        for (var i = 0; i < 20; i++)
        {
            int[] three = [0, 1, 2];
            GameUtils.ArrayShuffle(three);
            // Of the six orders of three entries, these are the only two in which no entry keeps
            // its place.
            Assert.Contains(string.Concat(three), new[] { "120", "201" });
        }

        // Three points make a quadratic curve: at 0.5 the weights are 0.25, 0.5 and 0.25, so x =
        // 0.5 * 1 + 0.25 * 2 = 1 and y = 0.5.
        Assert.Equal(new Vector3(1, 0.5f, 0), GameUtils.CalculateCubicBezierPoint(0.5f, Vector3.Zero, new Vector3(1, 1, 0), new Vector3(2, 0, 0)));
        Assert.Equal([1, 2, 3, 4], ArrayUtils.ListPlus([1, 2], [4], 3));
        // The third argument goes between the two lists; null adds no entry.
        Assert.Equal(["a", "b"], ArrayUtils.ListPlus(["a"], ["b"], null));
    }
}
