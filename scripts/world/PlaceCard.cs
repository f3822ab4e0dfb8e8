using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The card of the grid that was tapped. It shows what stands on the grid, its coordinates and the owner of the land.</summary>
public sealed class PlaceCard : GameScreen
{
    /// <summary>The distance of the card's upper edge from the lower edge of the screen, in pixels of the interface.</summary>
    public const int Top = 640;

    private readonly Action<WorldHorde> _attack;
    private readonly SceneObject _ring = ResourceFacade.instance.LoadTemplate("WorldMap/Chosen", false)!;
    private Vector2Int _grid;
    private Action? _deed;

    public PlaceCard(Action<WorldHorde> attack) : base("UI/World/PlaceCard", UIManager.instance!.uiLayer)
    {
        _attack = attack;
        OnClick("share", () => ChatPlaces.Share(_grid.X, _grid.Y));
        OnClick("act", () =>
        {
            Hide();
            _deed?.Invoke();
        });
        OnEscape(Hide);
        UntilClosed(() => ResourceFacade.instance.Unload(_ring));
        Hide();
    }

    public void Show(Vector2Int grid)
    {
        _grid = grid;
        Root.SetActive(true);
        _ring.SetActive(true);
        _ring.Transform.Position = WorldMap.PlaceOf(grid.X, grid.Y);
        var neighbors = WorldMap.Neighbors;
        // A horde that one player has beaten still stands for the others, and a link may lead them to it.
        string? about = neighbors.HordeAt(grid.X, grid.Y) != null ? Language.GetContent("world_horde_each")
            : neighbors.OwnerOf(grid.X, grid.Y) is { } owner ? Language.GetContent("world_land_of", WorldMap.NameOf(owner))
            : Language.GetContent("world_land_free");
        Part<Label>("where").text = MapUtils.GetMapBlockCoordinateString(grid.X, grid.Y) + "   ·   " + about;
        Offer(null, null);
        ShowReward(new Goods());
        if (neighbors.TownAt(grid.X, grid.Y) is { } town) ShowTown(town);
        else if (neighbors.HordeAt(grid.X, grid.Y) is { } horde) ShowHorde(horde);
        else if (neighbors.MarchAt(grid.X, grid.Y) is { } march)
            Tell(Language.GetContent("world_march"), Language.GetContent("world_march_about", march.Figures.ToString()));
        else if (MapUtils.IsBlackEarth(grid.X, grid.Y)) Tell(Language.GetContent("world_black"), Language.GetContent("world_black_about"));
        else Tell(Language.GetContent(WorldMap.Scenery.IsBlocked(grid.X, grid.Y) ? "world_blocked" : "world_open"), "");
    }

    public void Hide()
    {
        Root.SetActive(false);
        _ring.SetActive(false);
    }

    private void ShowTown(WorldTown town)
    {
        bool isOwn = WorldMap.IsOwn(town);
        Tell(WorldMap.NameOf(town), Language.GetContent(isOwn ? "world_town_own" : "world_town_about", town.Level.ToString()));
        if (isOwn) Offer(Language.GetContent("world_enter"), States.GoHome);
    }

    private void ShowHorde(WorldHorde horde)
    {
        string title = Language.GetContent("world_horde", Language.GetContent(horde.NameKey), horde.Level.ToString())!;
        if (TownModel.Rules.WhyNotAttack(horde.Level) != null)
        {
            Tell(title, Language.GetContent("needs_hall", horde.Level.ToString()));
            return;
        }
        Tell(title, "");
        ShowReward(horde.Reward);
        Offer(Language.GetContent("world_attack"), () => _attack(horde));
    }

    private void Tell(string title, string about)
    {
        Part<Label>("title").text = title;
        Part<Label>("about").text = about;
    }

    private void Offer(string? caption, Action? deed)
    {
        _deed = deed;
        Part("act").SetActive(deed != null);
        Part<Label>("deed").text = caption ?? "";
    }

    private void ShowReward(Goods reward)
    {
        var slots = Parts("rewards");
        int used = 0;
        foreach (int kind in Goods.Kinds)
        {
            if (reward[kind] == 0 || used == slots.Length) continue;
            slots[used].GetComponent<SpriteWidget>()!.spriteName = GoodsFlight.IconOf(kind);
            slots[used++].GetComponentInChildren<Label>(true)!.text = TownCounters.Format(reward[kind]);
        }
        for (int i = 0; i < slots.Length; i++) slots[i].SetActive(i < used);
    }
}
