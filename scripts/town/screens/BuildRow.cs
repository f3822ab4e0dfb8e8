/*
 * Shows one group of buildings with its picture, its count and either its price or what allows
 * more of it, and starts the placing of a new building on a click. Setting the data stores the
 * group and redraws the whole row. The parts are looked up by name in the skin that Replace
 * stores, so Replace must run before a group is set.
 */
using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// A row of the build list. Its data is a group of the table of buildings; the list's context is the recommended group.
/// </summary>
public sealed class BuildRow : BaseScriptItemRendererView
{
    private const float CountGap = 72, TimeColumn = 320, PictureWidth = 192, PictureHeight = 208;

    private static readonly Color _dimmed = Color.FromHex(0x3A5560);

    private ScriptViewSkin _skin = null!;
    private string? _group;

    public override object? data
    {
        get => _group;
        set
        {
            _group = (string?)value;
            Refresh();
        }
    }

    public override void Replace(SceneObject viewObj)
    {
        base.Replace(viewObj);
        _skin = viewObj.GetComponent<ScriptViewSkin>()!;
        // Even the button for a building that is not possible now leads to Build, which then tells
        // the player the reason.
        foreach (string button in (string[])["advised", "build", "notNow"]) EventListener.Get(Part(button)).onClick = _ => Build();
    }

    public override void Refresh()
    {
        if (_group == null) return;
        var rules = TownModel.Rules;
        var meta = BuildingMeta.GetMeta(_group, 1)!;
        int count = BuildLimits.CountOf(_group), allowed = BuildLimits.Allowed(_group);
        // Room under the limit is not enough to build, as the rules also check needed buildings
        // and the cost. With 2 of 3 built and too little wood, the price and "notNow" appear; with
        // 3 of 3, "more" replaces both.
        bool isLocked = allowed == 0, hasRoom = count < allowed, canBuild = rules.WhyNotBuild(_group) == null;
        bool isAdvised = canBuild && _group == host?.context as string;
        viewObject!.Name = meta.model!;

        var picture = Part("picture").GetComponent<SpriteWidget>()!;
        picture.spriteName = meta.icon!;
        Fit(picture);
        picture.color = isLocked ? _dimmed : Color.White;
        Part("lock").SetActive(isLocked);
        var name = Say("name", meta.name);
        name.color = isLocked ? Palette.Mist : Palette.Bone;
        Say("about", meta.desc);

        Part("count").SetActive(!isLocked);
        // The count follows the printed name, so the name's text must be set first.
        Part("count").Transform.LocalPosition = name.Transform.LocalPosition + new Vector3(name.printedSize.X + CountGap, 0, 0);
        Say("number", $"{count} / {allowed}").color = hasRoom ? Palette.Glow : Palette.Mist;

        Part("mark").SetActive(isAdvised);
        Part("advised").SetActive(isAdvised);
        Part("build").SetActive(canBuild && !isAdvised);
        Part("notNow").SetActive(hasRoom && !canBuild);
        Part("cost").SetActive(hasRoom);
        Part("more").SetActive(!hasRoom);
        var first = rules.Tables.Find(_group, 1)!;
        if (hasRoom) new CostLine(Part("cost")).Show(first.Cost, first.Seconds, TimeColumn);
        else ShowWhatOpensMore(rules.HallLevelForMore(_group), isLocked);
    }

    // A picture that is higher than its row would move the whole list down.
    private static void Fit(SpriteWidget picture)
    {
        if (picture.GetAtlasSprite() is not { } sprite) return;
        // The smaller ratio keeps the proportions and fits both limits: a sprite of 384 x 208 gets
        // the scale 0.5 and becomes 192 x 104. Smaller sprites are enlarged.
        float scale = Math.Min(PictureWidth / sprite.width, PictureHeight / sprite.height);
        picture.width = (int)(sprite.width * scale);
        picture.height = (int)(sprite.height * scale);
    }

    private void ShowWhatOpensMore(int hallLevel, bool isLocked)
    {
        Part("more").GetComponent<SpriteWidget>()!.spriteName = isLocked ? "flame" : "icon-check";
        // A level of 0 means that no higher hall level allows another one.
        Say("moreWords", hallLevel == 0 ? Language.GetContent("town_build_all")
            : isLocked ? Language.GetContent("town_build_opens", $"{hallLevel}")
            : Language.GetContent("town_build_more", $"{hallLevel}")).color = isLocked ? Palette.Bone : Palette.Mist;
    }

    private void Build()
    {
        if (_group == null || Window.Find<BuildWindow>() is not { } window) return;
        if (TownModel.Rules.WhyNotBuild(_group) is { } reason)
        {
            // TellLack shows its own toast and returns true if goods are lacking, so the general
            // reason appears only when the cost can be paid.
            if (!CostLine.TellLack(TownModel.Rules.Tables.Find(_group, 1)!.Cost)) Toast.Say(reason);
            return;
        }
        window.Close();
        TownState.Current!.Hand.Place(_group);
    }

    private SceneObject Part(string name) => (SceneObject)_skin.GetSingleProperty(name)!;

    private Label Say(string part, string? text)
    {
        var label = Part(part).GetComponent<Label>()!;
        label.text = text ?? "";
        return label;
    }
}
