using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Drowsel.PopupMenu.Animation;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class PopupMenuTests : IDisposable
{
    private readonly World _world = new();
    private readonly Transform _root = new SceneObject("root").Transform, _idle = new SceneObject("idle").Transform;
    private readonly List<string> _clicked = [];

    public PopupMenuTests()
    {
        PopupMenuItemPoolFacade.ResetStatic();
        PopupMenuItemPoolFacade.instance.SetPoolAnchor(_idle);
    }

    public void Dispose()
    {
        PopupMenuFacade.ResetStatic();
        PopupMenuItemPoolFacade.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void A_menu_has_the_items_that_its_filter_lets_through_and_closes_when_one_says_so()
    {
        var menu = new Menu(["a", "secret", ""], _clicked);
        PopupMenuFacade.SetImpl(new Menus(menu, _root));
        PopupMenuFacade.instance!.ShowMenu(new Data(), _root);
        PopupMenuFacade.instance.ShowMenu(new Data(), _root); // one at a time
        Assert.Equal(["a", "1"], _root.Children.Select(child => child.Name));

        var items = menu.currentMenuItemList.ToArray();
        items[0].collider!.SceneObject.Send("OnClick");
        Assert.Equal(2, _root.ChildCount);
        items[1].collider!.SceneObject.Send("OnClick");
        Assert.Equal(["0 False", "1 True"], _clicked);
        Assert.Equal((0, 2), (_root.ChildCount, _idle.ChildCount));
        Assert.All(_idle.Children, item => Assert.False(item.SceneObject.ActiveSelf));

        PopupMenuFacade.instance.ShowMenu(new Data(), _root);
        Assert.Equal(items, menu.currentMenuItemList);
        Assert.Empty(_world.Errors);
    }

    public static TheoryData<IPopupMenuItemAnimation, Vector3, Vector3, Vector3, Vector3> Ways => new()
    {
        { new ShrinkTo(new(1, 2, 3), new(4, 5, 6), 4), new(1, 2, 3), Vector3.One, new(4, 5, 3), new(0.01f) },
        { new ExpandTo(new(1, 2, 3), new(4, 5, 6), 4), new(1, 2, 3), new(0.01f), new(4, 5, 3), Vector3.One },
        { new Expand(Vector3.Zero, 4), default, new(0.01f, 1, 1), default, Vector3.One },
        { new ExpandWidth(Vector3.Zero, 4), default, new(0.1f, 1, 1), default, Vector3.One },
        { new FlyingIn(new(1, 2, 3), new(4, 5, 6), 4), new(1, 2, 3), Vector3.One, new(4, 5, 3), Vector3.One },
    };

    [Theory]
    [MemberData(nameof(Ways))]
    public void Items_come_and_go_in_their_time(IPopupMenuItemAnimation way, Vector3 from, Vector3 fromScale, Vector3 to, Vector3 toScale)
    {
        int told = 0;
        Assert.False(way.PlayForward(0, null));
        way.target = new SceneObject();
        var moved = way.target.Transform;
        way.GoFront();
        Assert.True(way.PlayForward(0.1f, _ => told++));
        _world.Step(4);
        Assert.Equal((from, fromScale, 0), (moved.LocalPosition, moved.LocalScale, told));
        _world.Step(15);
        Assert.True(moved.LocalPosition.Near(to) && moved.LocalScale.Near(toScale));
        Assert.Equal(1, told);

        way.PlayBackward(0, _ => told += 10);
        _world.Step(3);
        way.GoEnd(); // cut short, it does not tell
        _world.Step(20);
        Assert.Equal(1, told);
    }

    private sealed class Data : IPopupMenuData
    {
        public int menuType => 1;
    }

    private sealed class Menus(AbstractPopupMenu menu, Transform root) : IPopupMenuFacade
    {
        public bool active => true;
        public bool visible => true;
        public void RegistPopupMenuAgent(AbstractPopupMenu agent) => throw new NotSupportedException();
        public void ShowMenu(IPopupMenuData menuData, Transform followTarget) => menu.Show(menuData, root);
        public void HideMenu(bool cleanup) => menu.Hide();
    }

    private sealed class Menu(string[] ids, List<string> clicked) : AbstractPopupMenu(new Filter())
    {
        public override int menuType => 1;
        public override List<IPopupMenuItemData> GetMenuItemDataList(IPopupMenuData menuData) => [.. ids.Select(id => new ItemData { id = id })];

        public override bool OnMenuItemClick(int index, IPopupMenuItem item, IPopupMenuItemData itemData, IPopupMenuData menuData, bool canExecute)
        {
            clicked.Add($"{index} {canExecute}");
            return canExecute;
        }
    }

    private sealed class Filter : IPopupMenuItemFilter
    {
        public bool ShouldShowItem(IPopupMenuData menuData, IPopupMenuItemData itemData) => itemData.id != "secret";
        public bool CanExecute(IPopupMenuData menuData, IPopupMenuItemData itemData) => itemData.id == "";
        public string GetNotice(IPopupMenuData menuData, IPopupMenuItemData itemData) => "";
    }

    private sealed class ItemData : AbstractPopupMenuItemData
    {
        public override int type => 1;
        public override IPopupMenuItemFactory factory { get; } = new Factory();
    }

    private sealed class Item(SceneObject root) : AbstractPopupMenuItem(root)
    {
        public override int type => 1;
    }

    private sealed class Factory : IPopupMenuItemFactory
    {
        public IPopupMenuItem CreateMenuItem() => new Item(new SceneObject("item").AddComponent<BoxCollider>().SceneObject);
        public void DestroyMenuItem(IPopupMenuItem item) => throw new NotSupportedException();
    }
}
