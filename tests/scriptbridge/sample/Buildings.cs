using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

public class Inn : DefaultBuildingEntity
{
    public static string Log = "";

    public Inn? Neighbor;

    public override byte assetStyle { get => 9; set { } }

    public static string SelectTwo()
    {
        var inn = new Inn { Neighbor = new Inn() };
        inn.Select();
        return $"{Log}{inn.Neighbor.selected}";
    }

    public static object Make(string kind) => kind switch
    {
        "inn" => new Inn(),
        "shed" => new Shed(),
        "flag" => new Flag(),
        "plate" => new Plate(),
        _ => new Stake(),
    };

    public override void OnSelect()
    {
        Log += "inn ";
        base.OnSelect();
        Neighbor?.Select();
    }
}

public class Shed : AbstractBuildingEntity
{
    public override void OnLandVoUpdate(MapLandVO landVo) => name = "shed " + landVo.level;
    public override string ToString() => "a shed";
}

public class Flag : IMapEntityComponent
{
    public byte type => 37;
    public object? data { get; set; }
    public bool canShow => data != null;
    public bool refreshOnEntityAppear => true;
    public bool initialized { get; set; }

    public void OnAdd(LodEntity entity) { }
    public void OnReinitialize(LodEntity entity) => entity.gameObject.Name = "flagged";
    public void OnRecycle(LodEntity entity) { }
    public void OnUpdateCameraDistance(LodEntity entity, float distance, int lod) { }
    public void OnAppear() { }
    public void OnDisappear() { }
}

public class Plate : BaseMapEntityUIComponent
{
    private string? _shown;

    public Plate() => _factory = new PlateContext();

    public override bool canShow => _shown == "Plates/mill";
    public override bool refreshOnEntityAppear => true;

    public override void OnCreateComponentContex(object? data) => _shown = _context!.viewPath;
    public override Transform? GetViewParent() => null;
    public override void RefreshView(object? viewData) { }
    public override BaseScriptView? CreateView(SceneObject viewObject) => null;
}

public class PlateContext : BaseMapEntityUIComponent.IUIContextFactory
{
    public UIComponentContext? GetContext(object? data) => new() { viewPath = "Plates/" + data };
    public void Clear() { }
}

public class Stake : InnerCityNodeBaseVO
{
    public override int x { get => 10; set { } }
    public override int y { get => 20; set { } }
    public override int gridSize { get => 3; set { } }
}
