/*
 * Lets a line through in two steps: the public methods compare its severity with the static level,
 * then dPrint or dPrintIL looks up the channel's tag in s_TagSet, and only then is the text
 * formatted, colored and passed to Log.Write. The level and the tag sets are static and shared by
 * all channels, while tag and color belong to one object and are set by chained calls. s_TagSet
 * starts empty, so nothing is printed until AddDLogTag or ForbidExcept has enabled a tag. Both of
 * them and ResetTagSet hold D.RegistryLock while they change the sets.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A log channel with a tag and an optional color. A line is printed if its level and its tag are enabled.</summary>
public class Debugger
{
    public enum DebugLevel
    {
        None = 0,
        Exception = 1,
        Error = 2,
        Warning = 3,
        Assert = 4,
        Log = 5,
        All = 6,
    }

    /// <summary>
    /// A line passes if this is at least the number of its kind: with Warning (3), errors (2) and
    /// warnings (3) pass, while failed checks (4) and plain lines (5) are dropped.
    /// </summary>
    public static DebugLevel level = DebugLevel.Warning;

    // All threads read this set without a lock, so a change replaces the whole set.
    private static volatile HashSet<string> s_TagSet = [];
    /// <summary>
    /// Tags given to AddDLogTag, kept even while a filter shuts them out, so that ResetTagSet can
    /// enable them.
    /// </summary>
    private static readonly HashSet<string> cacheTagSet = [];
    /// <summary>
    /// Tags allowed by ForbidExcept. While this is empty, AddDLogTag enables a new tag at once.
    /// </summary>
    private static readonly HashSet<string> filterTags = [];

    private Color c = Color.Clear;
    private string tag = "NoTag";
    private string? _tagFmt;

    private bool IsColored => c.R != 0 || c.G != 0 || c.B != 0 || c.A != 0;

    public Debugger Tag(string? text)
    {
        // Null keeps the present tag. A new text drops _tagFmt, which TagFmt builds again for the
        // next printed line.
        if (text != null && text != tag)
        {
            tag = text;
            _tagFmt = null;
        }

        return this;
    }

    public Debugger ColorCust(Color color)
    {
        c = color;
        return this;
    }

    public Debugger ColorRed() => ColorCust(new Color(1, 0, 0));

    public Debugger ColorGreen() => ColorCust(new Color(0, 1, 0));

    public Debugger ColorYellow() => ColorCust(new Color(1, 235 / 255f, 4 / 255f));

    public Debugger ColorMagenta() => ColorCust(new Color(255, 71, 190));

    public Debugger ColorBlue() => ColorCust(new Color(0, 188, 6));

    public void log(string? message, params object?[]? args)
    {
        if (level >= DebugLevel.Log) dPrint(LogKind.Info, message, args);
    }

    public void warn(string? message, params object?[]? args)
    {
        if (level >= DebugLevel.Warning) dPrint(LogKind.Warning, message, args);
    }

    public void error(string? message, params object?[]? args)
    {
        if (level >= DebugLevel.Error) dPrint(LogKind.Error, message, args);
    }

    /// <summary>In a development build, a failed check could also pause the game. The released game cannot do that.</summary>
    public void assert(bool condition, string? message, bool pauseOnFail)
    {
        if (!condition && level >= DebugLevel.Assert) dPrint(LogKind.Assert, message, null);
    }

    public void logIL(string? message, string? stackTrace, params object?[]? args)
    {
        if (level >= DebugLevel.Log) dPrintIL(LogKind.Info, message, stackTrace, args);
    }

    public void warnIL(string? message, string? stackTrace, params object?[]? args)
    {
        if (level >= DebugLevel.Warning) dPrintIL(LogKind.Warning, message, stackTrace, args);
    }

    public void errorIL(string? message, string? stackTrace, params object?[]? args)
    {
        if (level >= DebugLevel.Error) dPrintIL(LogKind.Error, message, stackTrace, args);
    }

    public static void AddDLogTag(string tag)
    {
        lock (D.RegistryLock)
        {
            cacheTagSet.Add(tag);
            // With only "Net" in filterTags, adding "UI" just stores it in cacheTagSet.
            if (filterTags.Count == 0 || filterTags.Contains(tag)) s_TagSet = [.. s_TagSet, tag];
        }
    }

    /// <summary>Disables all tags except "Default", the given ones and those of earlier calls.</summary>
    public static void ForbidExcept(List<string> tags)
    {
        lock (D.RegistryLock)
        {
            filterTags.UnionWith(tags);
            s_TagSet = ["Default", .. filterTags];
        }
    }

    public static void ResetTagSet()
    {
        lock (D.RegistryLock)
        {
            filterTags.Clear();
            // The cached tags join the present set and do not replace it, so tags that the filter
            // enabled stay enabled.
            s_TagSet = [.. s_TagSet, .. cacheTagSet];
        }
    }

    private void dPrint(LogKind kind, string? message, object?[]? args)
    {
        if (!s_TagSet.Contains(tag)) return;
        var text = string.Create(CultureInfo.InvariantCulture, $"[{Time.SinceStartup:F2}]{Filled(message, args)}");
        Log.Write(kind, TagFmt(), Colored(text));
    }

    // Prints a line of a script, which comes with its own stack trace.
    private void dPrintIL(LogKind kind, string? message, string? stackTrace, object?[]? args)
    {
        if (!s_TagSet.Contains(tag)) return;
        var text = string.Create(CultureInfo.InvariantCulture,
            $"[{DateTime.Now:MM-dd HH:mm:ss:fff}][{Time.SinceStartup:F2}]{Filled(message, args)}");
        text = Colored(text);
        // Warnings go without the script's stack trace; plain lines and errors carry it below the
        // text.
        if (kind != LogKind.Warning) text += "\n" + stackTrace;
        Log.Write(kind, TagFmt(), text);
    }

    /// <summary>
    /// Without arguments the message is not parsed, so braces in it are printed as they stand. With
    /// arguments, a placeholder that has no value makes string.Format throw.
    /// </summary>
    private static string? Filled(string? message, object?[]? args) =>
        args is { Length: > 0 } ? string.Format(message ?? "", args) : message;

    private string TagFmt() => _tagFmt ??= Colored(tag);

    private string Colored(string text) => IsColored ? $"<color=#{SixDigits(c)}>{text}</color>" : text;

    private static string SixDigits(Color color)
    {
        return $"{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}";

        // Clamping keeps components outside 0 to 1 from overflowing the byte. ColorYellow gives
        // 255, 235 and 4, so FFEB04.
        static byte ToByte(float component) =>
            (byte)Math.Clamp(MathF.Round(component * 255, MidpointRounding.ToEven), 0, 255);
    }
}
