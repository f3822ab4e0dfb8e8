using Cinderhold;
using Cinderhold.Engine;

/// <summary>Offers the battle for the next area, and shows its guards, its price and its reward.</summary>
public sealed class AreaWindow : Window
{
    private const float AmountWidth = 244;

    private readonly TownArea _area;

    private AreaWindow(TownArea area) : base("UI/Town/AreaWindow")
    {
        _area = area;
        var guards = GuardsOf(area.Id);
        ShowChapter();
        Part<Label>("title").text = Language.GetContent(Meta.title)!;
        Part<SpriteWidget>("face").spriteName = guards.icon ?? "";
        Part<Label>("guards").text = Language.GetContent("area_guards", Language.GetContent(guards.name)!, guards.level.ToString())!;
        Part<Label>("about").text = Language.GetContent(guards.npcDesc)!;
        ShowGoods(Part("cost"), area.Cost, TownModel.Town.Goods);
        ShowGoods(Part("reward"), area.Reward, null);

        string? whyNot = TownModel.Rules.WhyNotWin(area.Id);
        Part("fight").SetActive(whyNot == null);
        Part("whyNot").SetActive(whyNot != null);
        Part<Label>("whyNot").text = TownModel.Rules.HallLevel < area.HallLevel
            ? Language.GetContent("needs_hall", area.HallLevel.ToString())!
            : Language.GetContent(whyNot) ?? "";
        OnClick("fight", Fight);
    }

    private InnermapMeta Meta => InnermapMeta.Get(_area.Id.ToString())!;

    /// <summary>
    /// Opens the window for the next area, or begins the conversation that follows the last one, which would otherwise never be heard.
    /// Does nothing if all areas are won.
    /// </summary>
    public static void Show()
    {
        // While the connection is down, the area that was just won would be offered again.
        if (TownModel.IsWinningArea) Toast.Say("line_reconnecting");
        else if (!AreaTalk.BeginNext() && TownModel.Rules.NextArea is { } area) Open(() => new AreaWindow(area));
    }

    public static NpcMeta GuardsOf(int area) => NpcMeta.Get(InnermapMeta.Get(area.ToString())!.monsterid!)!;

    /// <summary>Heads the window with the chapter of the story, if it begins with this area.</summary>
    private void ShowChapter()
    {
        var before = InnermapMeta.Get(Meta.preNeedUnlockId!);
        bool isFirst = before == null || before.defaultState == 1 || before.chapter != Meta.chapter;
        Part("chapter").SetActive(isFirst);
        if (!isFirst) return;
        string chapter = Meta.chapter.ToString();
        Part<Label>("chapterNumber").text = Language.GetContent("chapter_number", chapter)!;
        Part<Label>("chapterTitle").text = Language.GetContent("chapter_" + chapter)!;
        Part<Label>("chapterStory").text = Language.GetContent(Meta.storyText) ?? "";
    }

    /// <param name="stock">The stock from which the amounts are paid; null for a reward.</param>
    private void ShowGoods(SceneObject row, Goods goods, Goods? stock)
    {
        int shown = 0;
        foreach (int kind in Goods.Kinds)
        {
            if (goods[kind] == 0) continue;
            var amount = EngineObject.Copy(Part("amount"), row.Transform);
            amount.Transform.LocalPosition = new System.Numerics.Vector3(shown++ * AmountWidth, 0, 0);
            amount.SetActive(true);
            amount.GetComponent<SpriteWidget>()!.spriteName = "icon_property_" + GoodsFlight.IconOf(kind);
            var number = amount.GetComponentInChildren<Label>()!;
            number.text = stock == null ? TownCounters.Format(goods[kind]) : CostLine.Amount(goods, kind);
            if (stock != null && stock[kind] < goods[kind]) number.color = Palette.Lacking;
        }
    }

    // The price is deducted after the win, so a lost battle costs nothing.
    private void Fight()
    {
        int id = _area.Id;
        if (TownModel.Rules.WhyNotWin(id) is { } whyNot) Toast.Say(whyNot);
        else AreaBattle.Begin(Meta, () => TownModel.WinArea(id));
    }
}
