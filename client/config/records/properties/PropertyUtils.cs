/*
 * Turns table cells into pooled PropertyVO objects and turns numbers into signed text with units.
 * ProcessProperties passes each cell to ProcessProperty, which looks up the attribute in
 * PropertyMeta, so that table must be built first. FormatPropertyValue works without a record and
 * is also called by PropertyVO for some of its formats, with Sign shared by both.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Parses attributes from table cells such as "101:0.05", and formats their values for the player.</summary>
public static class PropertyUtils
{
    /// <summary>
    /// A list that is passed in is emptied even when there are no fields, but a null list stays
    /// null in that case. Cells that cannot be parsed are left out, so the result can be shorter
    /// than the input or empty.
    /// </summary>
    public static void ProcessProperties(string[]? propertyFields, PropertySource sourceType, ref List<PropertyVO>? propList)
    {
        propList?.Clear();
        if (propertyFields == null || propertyFields.Length == 0) return;
        propList ??= [];
        foreach (string field in propertyFields)
            if (field != "" && ProcessProperty(field, sourceType) is { } property) propList.Add(property);
    }

    /// <summary>Parses "attribute:value" or "attribute:value:target". The separator can also be "|".</summary>
    public static PropertyVO? ProcessProperty(string propertyField, PropertySource sourceType)
    {
        // A "|" anywhere takes precedence, so "101|0.05" and "101:0.05" give the same parts. Text
        // with neither separator yields null without an error.
        char separator = propertyField.Contains('|') ? '|' : ':';
        if (!propertyField.Contains(separator)) return null;
        string[] parts = propertyField.Split(separator);
        if (parts.Length is 2 or 3)
        {
            if (PropertyMeta.Get(parts[0]) is not { } meta)
            {
                Log.Error($"propertyMeta id = {parts[0]} null! propertyField:{propertyField} propertySource:{sourceType}");
                return null;
            }
            // "101:0.05:7" gives the value 0.05 and the target "7"; with two parts the target is
            // null. An unreadable number falls through to the error below, as does a wrong count
            // of parts.
            if (float.TryParse(parts[1], out float value)) return PropertyVO.Allocate(sourceType, meta, parts.Length == 3 ? parts[2] : null, value);
        }
        OutputLogger.Error($"Param Error!!! propertyField:{propertyField} propertySource:{sourceType}");
        return null;
    }

    public static string FormatPropertyValue(float value, PropertyShowType showType, bool ignorePlusSign = false, bool isShowMinusSign = false)
    {
        // The sign is turned before anything else, so 5 is shown as a loss of 5.
        if (isShowMinusSign) value = -value;
        string sign = Sign(value, ignorePlusSign);
        // The sign is written separately, so most formats below use the size without it. SpeedHour
        // takes a rate per minute: 2 becomes 120 with "/h". Percent takes a fraction, so 0.05
        // becomes "+5%", while DesignatePercent takes 5 for 5%. Time takes seconds and passes on
        // milliseconds, 1.5 as 1500.
        float size = Math.Abs(value);
        return showType switch
        {
            PropertyShowType.Number => CommonUtil.GetResourceString((double)value),
            PropertyShowType.Percent => value.ToString(ignorePlusSign ? "0.##%;-0.##%;0%" : "+0.##%;-0.##%;+0%"),
            PropertyShowType.Time => sign + TimeUtil.ParseMillisecondToApproximateString((long)(size * 1000)),
            PropertyShowType.SpeedMinute => sign + CommonUtil.GetResourceString((double)size) + "/min",
            PropertyShowType.SpeedHour => sign + CommonUtil.GetResourceString((double)(size * 60)) + "/h",
            PropertyShowType.Resource => sign + CommonUtil.GetResourceString((double)size),
            PropertyShowType.TimeSec => sign + CommonUtil.GetResourceString((double)size) + "s",
            PropertyShowType.ResourcePerHour => sign + CommonUtil.GetResourceString((double)size) + "/h",
            PropertyShowType.DesignatePercent => MetaNumber.ToText(value) + "%",
            _ => value.ToString(ignorePlusSign ? "0.##;-0.##;0" : "+0.##;-0.##;+0"),
        };
    }

    /// <summary>
    /// Zero counts as positive and gets a plus sign unless that is turned off.
    /// </summary>
    internal static string Sign(float value, bool ignorePlusSign) => value < 0 ? "-" : ignorePlusSign ? "" : "+";
}
