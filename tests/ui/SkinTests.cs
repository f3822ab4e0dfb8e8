/*
 * Checks how a view skin hands out the parts, lists and values stored in it under names, how it
 * passes on clicks and drags, and how a script view binds to a template. The tests fill the skin's
 * public lists by hand and read them back through the Get methods, which take a name and, for
 * parts and lists, a hint of the index.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class SkinTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// The parts a, b, c, d, a stand at 0 to 4. A hint counts when the part at that index has the
    /// name asked for; otherwise the first match is taken, so "a" with hint 1 gives 0. A hint out
    /// of range is passed over, and case matters.
    /// </summary>
    [Theory]
    [InlineData("b", 3, 1)] // the hint is old
    [InlineData("b", -1, 1)]
    [InlineData("b", 9, 1)]
    [InlineData("a", 4, 4)] // two of one name: the hint tells them apart
    [InlineData("a", 1, 0)]
    [InlineData("A", 0, -1)]
    public void Parts_are_found_by_name_with_a_hint_where_they_stand(string name, int hint, int found)
    {
        var skin = new SceneObject().AddComponent<ScriptViewSkin>();
        foreach (string part in (string[])["a", "b", "c", "d", "a"])
            skin.singlePropList.Add(new() { propName = part, propVal = new SceneObject(part) });
        Assert.Same(found < 0 ? null : skin.singlePropList[found].propVal, skin.GetSingleProperty(name, hint));
    }

    [Fact]
    public void Lists_come_as_arrays_of_the_type_that_is_asked_for()
    {
        var skin = new SceneObject().AddComponent<ScriptViewSkin>();
        skin.multiplePropList.Add(new() { propName = "rows", propVal = [new SceneObject("1")] });
        skin.multiplePropList.Add(new() { propName = "nothing" });
        Assert.Equal("1", Assert.IsType<SceneObject[]>(skin.GetMultipleProperty("rows", typeof(SceneObject), 0))[0].Name);
        Assert.Null(skin.GetMultipleProperty("nothing", typeof(SceneObject), 0));
    }

    [Fact]
    public void Values_that_are_missing_are_told_apart()
    {
        var skin = new SceneObject().AddComponent<AdvancedScriptViewSkin>();
        skin.singleIntPropList!.Add(new() { propName = "n", propVal = 7 });
        Assert.Equal((7, -1, false, null),
            (skin.GetSingleIntProperty("n"), skin.GetSingleIntProperty("m"), skin.GetSingleBoolProperty("m"), skin.GetSingleStringProperty("m")));
        // The tuples are compared through Equals, which holds two NaN equal; with == this check
        // would fail.
        Assert.Equal((float.NaN, Color.Black), (skin.GetSingleFloatProperty("m"), skin.GetSingleColorProperty("m")));
    }

    [Fact]
    public void A_skin_that_keeps_messages_to_itself_still_tells_of_drags()
    {
        var skin = new SceneObject().AddComponent<ScriptViewSkin>();
        var box = skin.AddComponent<BoxCollider>();
        string told = "";
        skin.onClick = _ => told += "click ";
        skin.onDrag = (_, _) => told += "drag ";
        Tell();
        skin.messageDisabled = true;
        Tell();
        (skin.messageDisabled, box.Enabled) = (false, false);
        Tell();
        // The first round gives click and drag; with messages disabled, and again with the box
        // off, just the drag comes through.
        Assert.Equal("click drag drag drag ", told);

        void Tell()
        {
            skin.SceneObject.Send("OnClick");
            skin.SceneObject.Send("OnDrag", Vector2.One);
        }
    }

    [Fact]
    public void A_view_moves_from_template_to_template()
    {
        var (first, second) = (new SceneObject("first"), new SceneObject("second"));
        var skin = second.AddComponent<ScriptViewSkin>();
        var view = new BaseScriptView(first);
        view.Replace(second);
        // Replace ties both sides: the view takes the new object's name as its id, and the skin
        // there points back to the view.
        Assert.Equal(("second", view), (view.id, (BaseScriptView)skin.bindData!));
        view.Dispose();
        Assert.Null(view.sceneObject);
    }
}
