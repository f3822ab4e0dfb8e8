using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;

namespace Cinderhold.Tests.Ui;

/// <summary>An interface with a view of 400 x 500 whose upper left corner is the middle of the screen, and a row of 400 x 100.</summary>
public abstract class ListStage : IDisposable
{
    protected readonly Interface Ui = new();
    protected readonly ScrollView View;
    protected readonly SceneObject Template;

    protected ListStage()
    {
        View = Interface.Add(Ui.Panel.Transform, "view").AddComponent<ScrollView>();
        View.movement = ScrollMovement.Vertical;
        View.panel.depth = 1;
        View.panel.ClipMode = PanelClipping.FadedEdges;
        (View.panel.ViewArea, View.panel.EdgeFade) = (new Vector4(200, -250, 400, 500), Vector2.Zero);
        var face = Ui.Widget<TextureWidget>(0, 0, 400, 100);
        (face.mainTexture, face.PivotInPlace) = (Texture2D.White, WidgetPivot.TopLeft);
        Template = face.SceneObject;
        Template.AddComponent<BoxCollider>();
        face.ResizeCollider();
        Template.AddComponent<ScriptViewSkin>();
        Interface.Add(Template.Transform).AddComponent<Label>().SetDimensions(2, 2);
        Template.SetActive(false);
    }

    protected float Scrolled => View.Transform.LocalPosition.Y;

    public virtual void Dispose() => Ui.Dispose();

    protected static List<object> Items(int count) => [.. Enumerable.Range(0, count).Select(static number => $"{number}")];

    protected GridListComponent PerRowList(int count)
    {
        var list = Interface.Add(View.Transform, "list").AddComponent<GridListComponent>();
        var grid = list.AddComponent<Grid>();
        grid.arrangement = GridArrangement.Vertical;
        grid.cellWidth = 400;
        grid.cellHeight = 100;
        list.container = grid;
        list.scrollView = View;
        list.itemTemplate = Template;
        list.frameCreateLimit = 100;
        list.mute = true;
        (list.itemFactory, list.data) = (new MainGenericItemRendererFactory<Row>(), Items(count));
        return list;
    }

    protected ReuseGridListComponent ReusingList(int count)
    {
        var list = Interface.Add(View.Transform, "list").AddComponent<ReuseGridListComponent>();
        list.scrollView = View;
        list.itemTemplate = Template;
        list.columnLimit = 1;
        list.cellWidth = 400;
        list.cellHeight = 100;
        (list.itemFactory, list.data) = (new MainGenericItemRendererFactory<Row>(), Items(count));
        return list;
    }

    protected SelectingListComponent List(bool isReusing, int count) => isReusing ? ReusingList(count) : PerRowList(count);

    protected static int[] Shown(SelectingListComponent list) =>
        [.. list.GetComponentsInChildren<ScriptViewSkin>().Select(static skin => ((IItemRenderer)skin.bindData!).index).Order()];

    /// <summary>A row that cannot show the item "bad".</summary>
    public sealed class Row : BaseScriptItemRendererView
    {
        public override object? data
        {
            set
            {
                base.data = value;
                OnUpdate();
            }
        }

        public override void OnUpdate()
        {
            if (data is "bad") throw new InvalidOperationException("a bad row");
        }
    }
}
