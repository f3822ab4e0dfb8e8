using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Fills an instance of UI/Town/Cost with the resources and the time that something costs. Amounts that the town cannot pay are
/// red.
/// </summary>
public sealed class CostLine(SceneObject line)
{
    private const float IconWidth = 60, Gap = 24;

    private readonly ScriptViewSkin _skin = line.GetComponent<ScriptViewSkin>()!;

    public static string Duration(int seconds) =>
        seconds < 120 ? Language.GetContent("town_seconds", $"{seconds}")!
        : seconds < 7200 ? Language.GetContent("town_minutes", $"{(seconds + 30) / 60}")!
        : Language.GetContent("town_hours", $"{(seconds + 1800) / 3600}")!;

    /// <summary>
    /// Returns the amount of a resource in a cost. If the town lacks it and has no room for so much, the text also says how much its
    /// stores hold.
    /// </summary>
    public static string Amount(Goods cost, int kind)
    {
        int amount = cost[kind], room = TownModel.Rules.Room(kind);
        return amount > room && amount > TownModel.Town.Goods[kind]
            ? $"{TownCounters.Format(amount)} / {TownCounters.Format(room)}"
            : TownCounters.Format(amount);
    }

    /// <summary>Returns the resources of a cost in words, such as "100 food and 150 wood".</summary>
    public static string InWords(Goods cost)
    {
        string words = "";
        foreach (int kind in Goods.Kinds)
        {
            if (cost[kind] == 0) continue;
            string amount = $"{TownCounters.Format(cost[kind])} {TownCounters.NameOf(kind)}";
            words = words == "" ? amount : Language.GetContent("town_both", words, amount);
        }
        return words;
    }

    /// <summary>Shows a toast with the resources that the town lacks for a cost. Returns false if it can pay.</summary>
    public static bool TellLack(Goods cost)
    {
        int kind = TownModel.Town.Goods.Lacks(cost);
        if (kind != 0) Toast.Say("town_lacks", $"{cost[kind] - TownModel.Town.Goods[kind]}", TownCounters.NameOf(kind));
        return kind != 0;
    }

    /// <summary>Shows a cost, from the line's origin to the right.</summary>
    /// <param name="timeAt">The smallest x position of the time.</param>
    /// <returns>The width of the line.</returns>
    public float Show(Goods cost, int seconds, float timeAt = 0)
    {
        var entries = (SceneObject[])_skin.GetMultipleProperty("entries", typeof(SceneObject))!;
        var crosses = (SceneObject[])_skin.GetMultipleProperty("crosses", typeof(SceneObject))!;
        float x = 0;
        for (int i = 0; i < Goods.Kinds.Length; i++)
        {
            int amount = cost[Goods.Kinds[i]];
            bool lacks = TownModel.Town.Goods[Goods.Kinds[i]] < amount;
            crosses[i].SetActive(lacks);
            var label = Place(entries[i], amount > 0, Amount(cost, Goods.Kinds[i]), ref x);
            label.color = lacks ? Palette.Lacking : Palette.Bone;
        }
        if (x < timeAt && x > 0) x = timeAt;
        Place(entries[Goods.Kinds.Length], seconds > 0 || x == 0, seconds > 0 ? Duration(seconds) : Language.GetContent("town_free")!, ref x);
        return x - Gap;
    }

    /// <summary>Shows a gain instead of a cost.</summary>
    /// <returns>The width of the line.</returns>
    public float ShowGain(Goods gain)
    {
        var entries = (SceneObject[])_skin.GetMultipleProperty("entries", typeof(SceneObject))!;
        float x = 0;
        for (int i = 0; i < entries.Length; i++)
        {
            int amount = i < Goods.Kinds.Length ? gain[Goods.Kinds[i]] : 0;
            Place(entries[i], amount > 0, "+" + TownCounters.Format(amount), ref x).color = Palette.Glow;
        }
        return x - Gap;
    }

    private static Label Place(SceneObject entry, bool isShown, string text, ref float x)
    {
        var label = entry.GetComponentInChildren<Label>(true)!;
        entry.SetActive(isShown);
        if (!isShown) return label;
        label.text = text;
        entry.Transform.LocalPosition = new Vector3(x, 0, 0);
        x += IconWidth + label.printedSize.X + Gap;
        return label;
    }
}
