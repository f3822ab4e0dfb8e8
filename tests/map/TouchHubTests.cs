using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Puzzle.Core.View;
using Xunit;

namespace Cinderhold.Tests.Map;

public sealed class TouchHubTests : IDisposable
{
    private static readonly Vector2 _middle = new(540, 960);

    private readonly World _world = new();
    private readonly List<string> _told = [];
    private readonly Camera _camera = new SceneObject("camera").AddComponent<Camera>();

    public TouchHubTests()
    {
        Reset();
        _camera.IsMain = true;
        _camera.Orthographic = true;
        _camera.NearClip = 0;
    }

    public void Dispose()
    {
        Reset();
        _world.Dispose();
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_registered_object_takes_its_taps_until_the_hub_is_cleared()
    {
        var hub = TouchManager.instance;
        var box = new SceneObject("box").AddComponent<BoxCollider>();
        box.Transform.Position = new Vector3(0, 0, 5);
        hub.onClick += pointer => _told.Add($"hub {pointer.fingerIndex}");
        hub.RegisterSceneObjectClick(box.SceneObject, _ => _told.Add("replaced"));
        hub.RegisterSceneObjectClick(box.SceneObject, pointer => _told.Add(pointer.pickedObject!.Name));
        Tap();
        hub.Clear();
        hub.Start();
        Tap();
        hub.SetTempDisabled(false);
        Tap();
        hub.SimulateClick(_middle);
        Gestures.Cameras.Add(_camera);
        hub.SimulateClick(_middle);
        Assert.Equal(["box", "hub 0", "hub -1"], _told);
    }

    [Theory]
    [InlineData("BattleItemClick", "row", "up", true)]
    [InlineData("foe", "npcGroupClick", "group down, group up, up", true)]
    [InlineData("other", "row", "up, passed", false)]
    public void An_overlay_passes_a_release_to_what_lies_beneath(string name, string parentName, string expected, bool staysUp)
    {
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.FitsScreen = true;
        canvas.AddComponent<GraphicRaycaster>();
        var parent = new SceneObject(parentName);
        parent.Transform.SetParent(canvas.Transform, false);
        UIEventListener.Get(parent).onDown = _ => _told.Add("group down");
        UIEventListener.Get(parent).onUp = _ => _told.Add("group up");
        UIEventListener.Get(Element(name, parent.Transform)).onUp = _ => _told.Add("up");
        var overlay = Element("overlay", canvas.Transform).AddComponent<ItemUsePost>();
        overlay.OnPassEvent += () => _told.Add("passed");
        _world.Step();
        Tap();
        Assert.Equal((expected, staysUp), (string.Join(", ", _told), overlay.SceneObject.ActiveSelf));
    }

    private static void Reset()
    {
        Input.Reset();
        Gestures.Reset();
        TouchManager.ResetStatic();
    }

    private static SceneObject Element(string name, Transform parent)
    {
        var element = new SceneObject(name).AddComponent<CanvasImage>().SceneObject;
        element.Transform.SetParent(parent, false);
        return element;
    }

    private void Tap()
    {
        foreach (bool isDown in (bool[])[true, false, false])
        {
            Input.Feed(new InputFrame { Pointer = _middle, PointerDown = isDown });
            _world.Step();
        }
    }
}
