/*
 * Fills a panel with rows of formatted times and amounts, above buttons and a line that records
 * who hears a message. Build works its way down the panel by means of _nextY, which each AddRow
 * lowers. The Countdown component rewrites the time rows as the clock runs, while the amounts are
 * formatted once. The buttons share their methods with the steps: each sets _heard to a heading,
 * and the listeners registered by Listen append their names to it.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;
using Ketch.Core;
using Ketch.Patterns;

namespace Cinderhold.Scenes;

/// <summary>Shows countdowns in all styles, formatted amounts and durations, and the order of event listeners.</summary>
public sealed class ClocksScene : VisualScene
{
    private const float RowHeight = 66;
    private const long Minute = 60_000, Hour = 60 * Minute, Day = 24 * Hour;

    private Transform _top = null!;
    /// <summary>
    /// Height of the next row, counted down from the top: the first row is at -116, the second at
    /// -182.
    /// </summary>
    private float _nextY = -116;
    private Label _heard = null!;

    public override string About => "countdowns in every style, amounts and spans, and events in the order they are heard";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("runs", static () => { }, 2.2f),
        new("sends an event", SendEvent),
        new("sends a notification", SendNotifications),
        new("holds notifications back", HoldBack),
    ];

    public override void Build()
    {
        Language.SetLocale(File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config/Common/Locale_English.bytes")));
        var kit = new UiKit();
        var panel = kit.Sprite(kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        panel.SetAnchor(kit.Panel.SceneObject, 16, 16, -16, -72);
        var top = UiKit.Add(panel.Transform, "top").AddComponent<Widget>();
        top.SetAnchor(panel.SceneObject, 0, 24, 1, -2, 1, -24, 1, 0);
        _top = top.Transform;
        kit.Sprite(_top, "title-bar", 0, 0, 620, 128, 4);
        UiKit.Label(_top, "Clocks 时钟", 0, 2, 48);

        // The date styles show a point in time, all others the time left of a countdown.
        var countdown = _top.SceneObject.AddComponent<Countdown>();
        // The rows start empty, and Countdown fills in the label that AddRow returns. A new style
        // gets its row without a change here.
        foreach (var style in Enum.GetValues<TimeUtil.TimeStyle>())
            countdown.Labels.Add((style, AddRow(style.ToString(), "")));

        AddAmounts();
        // The listeners write to _heard, which is only created further down, so nothing may be
        // sent before Build ends.
        Listen();
        var y = _nextY - 64;
        kit.Button(_top, "Event", -334, y, 304, 112, SendEvent);
        kit.Button(_top, "Notify", 0, y, 304, 112, SendNotifications);
        kit.Button(_top, "Hold back", 334, y, 304, 112, HoldBack);
        _heard = UiKit.Label(_top, "Send something, and see who hears it first.", 0, y - 96, 36);
        _heard.color = UiKit.Glow;
    }

    private void AddAmounts()
    {
        _nextY -= 24;
        AddRow("coins, strength, level",
            $"{CommonUtil.GetDiamondString(1234567)}   {CommonUtil.FormatFightCapacity(1234567)}   {CommonUtil.GetRomanNumber(14)}");
        AddRow("an item's hours", CommonUtil.ParseItemTimeToString(3 * 3600));
        AddRow("research", CommonUtil.ParseTechTimeToString(90_000));
        // 26 hours is more than a day, which makes the formats deal with days as well as hours.
        AddRow("26 hours in short", $"{TimeUtil.ParseMilliseondToDateFormat(26 * Hour, true)}   {TimeUtil.ParseMilliseondToDateFormat2(26 * Hour)}");
        AddRow("away for", TimeUtil.ParseMillisecondToOffLineString(5 * Hour));
        AddRow("seen", TimeUtils.FormatTime(TimeUtils.ServerTime - 7200, false));
    }

    /// <summary>
    /// Returns the label on the right, which holds the value, and moves _nextY on by one row. It
    /// needs _top to be set.
    /// </summary>
    private Label AddRow(string name, string value)
    {
        var label = UiKit.Label(_top, name, -476, _nextY, 32, pivot: WidgetPivot.Left);
        (label.color, label.effectStyle) = (UiKit.Mist, LabelEffect.None);
        var shown = UiKit.Label(_top, value, 476, _nextY, 40, pivot: WidgetPivot.Right);
        _nextY -= RowHeight;
        return shown;
    }

    private void Listen()
    {
        // Listeners are kept outside the scene object, so those of an earlier run are cleared
        // before new ones are added. Otherwise names would be heard twice.
        ZEventManager.RemoveAllListeners();
        View.ResetStatic();
        ApplicationFacade.ResetStatic();
        foreach (var name in new[] { "first", "second", "third" })
        {
            ZEventManager.Listen<BellRang>(_ => _heard.text += " " + name);
            // The body is appended to the name, so a notification with body 2 adds " first2", and
            // one without a body adds " first".
            View.Instance.RegisterObserver("BellRang", new Observer(rang => _heard.text += $" {name}{rang.Body}", this));
        }

        View.Instance.RegisterObserver("GateOpened", new Observer(_ => _heard.text += " gate", this));
    }

    private void SendEvent()
    {
        // Has to come before the send, because the listeners append to this text.
        _heard.text = "event:";
        ZEventManager.Send(BellRang.Create());
    }

    private void SendNotifications()
    {
        _heard.text = "notification:";
        ApplicationFacade.instance.SendNotification("BellRang");
    }

    /// <summary>
    /// Sends notifications while they are held back. Two with the same name are merged into the last one, which is delivered after
    /// those in between.
    /// </summary>
    private void HoldBack()
    {
        _heard.text = "held:";
        var facade = ApplicationFacade.instance;
        // Must be on before the first send and off after the last, as turning it off lets the held
        // notifications out. With observers called in the order they registered, the line reads
        // "held: gate first2 second2 third2".
        facade.cachedNotification = true;
        facade.SendNotification("BellRang", 1);
        facade.SendNotification("GateOpened");
        facade.SendNotification("BellRang", 2);
        facade.cachedNotification = false;
    }

    private sealed class BellRang : ZGameEventBase<BellRang>;

    private sealed class Countdown : Component
    {
        public readonly List<(TimeUtil.TimeStyle Style, Label Label)> Labels = [];

        private void OnFrame()
        {
            // Time.Now is in seconds and the styles take milliseconds. The countdown starts at
            // 93,785,000, which is 1 day, 2 hours, 3 minutes and 5 seconds, and after 10 seconds
            // stands at 93,775,000. The moment below grows at the same rate.
            var left = Day + 2 * Hour + 3 * Minute + 5000 - (long)(Time.Now * 1000);
            var moment = TimeUtil.ConvertDateTimeToMiliSecond(new DateTime(2026, 12, 26, 8, 30, 0, DateTimeKind.Utc)) + (long)(Time.Now * 1000);
            foreach (var (style, label) in Labels)
                label.text = IsDate(style) ? TimeUtil.ParseTimeToString(moment, style) : TimeUtil.ParseMillisecondToString(left, style);
        }

        /// <summary>
        /// Goes by the name of the style; MMDDHHMM is listed because it is a date without a year. A
        /// new date style whose name lacks YYYY has to be added here, or it is formatted as time
        /// left.
        /// </summary>
        private static bool IsDate(TimeUtil.TimeStyle style) => style.ToString().Contains("YYYY") || style == TimeUtil.TimeStyle.MMDDHHMM;
    }
}
