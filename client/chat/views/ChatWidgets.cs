using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Methods for widgets that several views of the chat use.</summary>
internal static class ChatWidgets
{
    private const string Glow = "[FFC65A]", Mist = "[8FC4B8]";

    public static void SetShown(this Component part, bool isShown) => part.SceneObject.SetActive(isShown);

    public static void SetX(this Component part, float x) => part.Transform.LocalPosition = part.Transform.LocalPosition with { X = x };

    public static void PlaceAt(this Component part, float x, float y) => part.Transform.LocalPosition = new Vector3(x, y, 0);

    /// <summary>Shows a player's message: lays out the text at once, and enables its emoji.</summary>
    public static void ShowMessage(this Label label, string text)
    {
        label.text = ChatText.OnDark(text);
        label.ShowEmoji();
    }

    public static void ShowEmoji(this Label label)
    {
        label.ProcessText();
        if (EmojiManager.instance != null) EmojiManager.instance.ProcessEmoji(label);
    }

    /// <summary>Returns a name behind its alliance's tag, as in "[WW] Maren".</summary>
    public static string Tagged(string tag, string name) => tag == "" ? name : $"[{tag}] {name}";

    /// <summary>Returns how long ago a message was sent. The message itself counts its first minute as a full one.</summary>
    public static string Age(ChatVO message) =>
        TimeUtils.ServerTime - message.send_time < 60 ? Language.GetContent("common.ago.justnow") : message.mesageTime;

    /// <summary>
    /// Returns the title of a message with color tags for a white label: the alliance tag and the system's name in the color
    /// "glow", a player's name in "mist".
    /// </summary>
    public static string ColoredTitle(ChatVO message)
    {
        string title = message.title, tag = $"[{message.from_alliancetag}]";
        if (message.IsSystem) return Glow + title;
        return title.StartsWith(tag, System.StringComparison.Ordinal) ? $"{Glow}{tag} {Mist}{title[tag.Length..]}" : Mist + title;
    }

    /// <summary>Returns a message with its sender in a single line, with the name in the color "glow".</summary>
    public static string ColoredSummary(ChatVO message) => message.messageSummaryWithName == ""
        ? ""
        : $"{Glow}{SenderOf(message)}:[-] {ChatText.Plain(message.messageSummary).ReplaceLineEndings(" ")}";

    private static string SenderOf(ChatVO message) =>
        message.IsSystem ? message.SummaryName : Tagged(message.from_alliancetag, ChatText.Plain(message.from_name));

    /// <summary>Updates the anchors at once instead of in the next frame, so that a list can be laid out immediately.</summary>
    public static void UpdateAllAnchors(this SceneObject root)
    {
        foreach (var rect in root.GetComponentsInChildren<AnchoredRect>()) rect.UpdateAnchors();
    }

    /// <summary>Returns the widget with this name in the skin of a list item.</summary>
    public static T Part<T>(this ScriptViewSkin? skin, string name) where T : EngineObject => skin?.GetSingleProperty(name) switch
    {
        T part => part,
        SceneObject holder => holder.GetComponent<T>(),
        _ => null,
    } ?? throw new System.ArgumentException($"{skin?.Name}: expected a {typeof(T).Name} '{name}' in the skin, got none");

    /// <summary>Covers a button until the chat server has answered the request that was just sent.</summary>
    public static void AwaitAnswer(this Component button, int command)
    {
        if (button.GetComponent<NetWaitBtn>() is not { } waiting) return;
        waiting.DelWaitBtn();
        waiting.NetWaitCMD = command;
        waiting.ShowWaitCMD();
    }

    public static void ShowIndicator(int key, SceneObject trigger, int depth)
    {
        if (Indicator.Instance.GetIndicator(key) != null) return;
        Indicator.Instance.Show(key, new IndicatorVO { trigger = trigger, POS = INDICATOR_POS.DIALOG, Mask = false, Depth = depth });
    }

    /// <summary>Returns an unused item of the list, or creates one from the template.</summary>
    public static T TakeRow<T>(this KListView list, T template, System.Action<T>? whenNew = null) where T : ViewListItem
    {
        if (list.DequeueReusableItem(template.Type) is T spare) return spare;
        var row = (T)list.CreateNewItem(template);
        row.Visible = true;
        whenNew?.Invoke(row);
        return row;
    }
}
