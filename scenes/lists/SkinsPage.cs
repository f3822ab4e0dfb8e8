/*
 * Lays out the common skins on a page that the caller provides, in rows of buttons, controls,
 * frames and icons. Show stores the page, and the four methods after it call Put, which loads a
 * template, places it and wraps it in its skin. Show ends by registering a wait for the head
 * textures. Put also records the skins it makes, so that Dispose can release them together.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows each common skin on its template in bundles/Prefabs/UI/Common.</summary>
internal sealed class SkinsPage : IDisposable
{
    private const string Heads = "UITexture/LeaderHead/";

    private readonly List<IDisposable> _skins = [];
    /// <summary>
    /// Parent of the views that Put loads; Show has to set it before the first Put.
    /// </summary>
    private SceneObject _page = null!;

    public void Show(SceneObject page)
    {
        _page = page;
        ShowButtons();
        ShowControls();
        ShowFrames();
        ShowIcons();
        // Checked after ShowIcons has requested the heads. One texture widget without a texture
        // keeps the condition false.
        GameAssets.Until(() => page.GetComponentsInChildren<TextureWidget>().TrueForAll(static head => head.mainTexture != null));
    }

    public void Dispose() => _skins.ForEach(static skin => skin.Dispose());

    /// <summary>
    /// T needs a constructor that accepts the loaded view, since Activator looks it up at run time:
    /// a missing one compiles but throws here. The position is local to the page, so x and y don't
    /// depend on where the page itself stands.
    /// </summary>
    private T Put<T>(string template, float x, float y) where T : IDisposable
    {
        var view = ResourceFacade.instance.LoadTemplate("UI/Common/" + template, false)!;
        WidgetMath.AddChildWithoutCreate(_page, view);
        view.Transform.LocalPosition = new Vector3(x, y, 0);
        var skin = (T)Activator.CreateInstance(typeof(T), view)!;
        _skins.Add(skin);
        return skin;
    }

    private void ShowButtons()
    {
        var plain = Put<ComButton1LineSkin>("ComButton1Line", -350, 870);
        plain.SetText("Later");
        plain.SetColorStyle(ComButtonColor.Brown);
        var coin = Put<ComButton1LineIconSkin>("ComButton1LineIcon", 0, 870);
        coin.SetText("250");
        coin.SetColorStyle(ComButtonColor.Green);
        var two = Put<ComButton2LineSkin>("ComButton2Line", 350, 870);
        two.SetText("Leave");
        two.SetSubText("for good");
        two.SetColorStyle(ComButtonColor.Red);
        // Both price buttons use the same template with different skin classes. Price can take
        // either, because ComButtonItemSkin also passes as a ComButton2LineIconSkin.
        Price(Put<ComButton2LineIconSkin>("ComButton2LineIcon", -350, 730), "gem");
        Price(Put<ComButtonItemSkin>("ComButton2LineIcon", 0, 730), "icon_property_wood");
        var community = Put<ComButtonCommunitySkin>("ComButtonCommunity", 350, 730);
        community.SetIcon("friends");
        community.SetText("Join");
        community.SetColorStyle(ComButtonColor.Brown);

        static void Price(ComButton2LineIconSkin button, string icon)
        {
            button.SetText("Build");
            button.SetIcon(icon);
            button.SetSubText("40");
            button.SetColorStyle(ComButtonColor.Yellow);
        }
    }

    private void ShowIcons()
    {
        var hero = Put<ComHeroStarSkin>("ComHeroStar", -430, 540);
        // Head names are paths under the Heads folder, whereas the type and item icons are given
        // by bare name.
        hero.SetHead(Heads + "head_isa");
        hero.SetType("icon_hero_archers");
        hero.SetLevel(12);
        hero.SetStar(2);
        Put<ComIconEquipSkin>("ComIconEquip", -262, 540).levelLabel!.text = "+3";
        var item = Put<ComItemSkin>("ComItem", -94, 540);
        item.SetQuality("slot-red");
        item.SetIcon("icon_property_food");
        item.SetInnerText("1K");
        item.setXCount(5);
        var skill = Put<ComSkillSkin>("ComSkill", 74, 540);
        skill.SetLevel(2);
        skill.SetLock(true);
        Put<ComSoldierSkin>("ComSoldier", 242, 540).SetLevel(14);
        Put<ComPlayerHeadSkin>("ComPlayerHead", 432, 540).SetHead(Heads + "head_tobin", null, false);
    }

    private void ShowControls()
    {
        var day = Put<ComTabDay5Skin>("ComTabDay5", 330, 340);
        day.Lock = true;
        // The locked day tab is the third entry, so the loop names it "Day 3"; the second tab
        // starts out selected.
        ComTabSkin[] tabs = [Put<ComTabSkin>("ComTab", -330, 340), Put<ComTabIconSkin>("ComTabIcon", 0, 340), day];
        foreach (var (index, tab) in tabs.Index())
        {
            (tab.Text, tab.Select) = ($"Day {index + 1}", index == 1);
            // Makes the tabs exclusive: a click goes through the whole array and selects only the
            // tab whose handler ran. Each handler keeps its own tab, as the loop variable is new
            // on every pass.
            tab.onClick = _ => Array.ForEach(tabs, other => other.Select = other == tab);
        }
        var amount = Put<ComSliderNumSkin>("ComSliderNum", -60, 200);
        // The count is ten times the slider value, so 0.3 gives 3 and one press of add gives 4.
        // Rounding comes before the cast because steps of 0.1 are inexact as floats, and cutting
        // off 3.9999 would give 3.
        amount.onChange = () => amount.SetCount((int)MathF.Round(amount.slider!.value * 10));
        amount.onAdd = () => amount.slider!.value += 0.1f;
        amount.onReduce = () => amount.slider!.value -= 0.1f;
        // Set after the handlers, so that onChange is already there when the value first changes.
        amount.slider!.value = 0.3f;
    }

    private void ShowFrames()
    {
        Put<ComTitle1Skin>("ComTitle1", 0, 50).SetTitle("Stores");
        var shop = Put<ComTitle2Skin>("ComTitle2", 0, -80);
        shop.SetTitle("Market");
        shop.SetDiamond("120");
        Put<ComTitleLineSkin>("ComTitleLine", -290, -210).SetTitle("Rewards");
        Put<ComTitleMSkin>("ComTitleM", 250, -210).SetTitle("The hall of heroes");
        var window = Put<ComWindowSkin>("ComWindow", 0, -640);
        // Sets the height of the first SpriteWidget found under the window, so the order of
        // widgets in the template decides which one grows.
        window.sceneObject!.GetComponentInChildren<SpriteWidget>()!.height = 520;
        window.sceneObject.GetComponent<Panel>()!.depth = 5;
        window.SetTitle("A window");
        // Closing changes only the title; the window stays on the page until the page goes or the
        // skins are disposed.
        window.onClose = _ => window.SetTitle("Closed");
    }
}
