/*
 * Extends the skin with lists of named values, which a template fills in and a view reads through
 * the getter for the value's type. Each getter searches its own list from the start and compares
 * names exactly, so the first of two equal names wins. A list that is null counts as empty.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A skin that also provides numbers, texts and colors by name.</summary>
public class AdvancedScriptViewSkin : ScriptViewSkin
{
    [Authored]
    public class SkinSingleIntProperty
    {
        public string propName = "";
        public int propVal;
        public bool generateScript = true;
    }

    [Authored]
    public class SkinSingleFloatProperty
    {
        public string propName = "";
        public float propVal;
        public bool generateScript = true;
    }

    [Authored]
    public class SkinSingleBoolProperty
    {
        public string propName = "";
        public bool propVal;
        public bool generateScript = true;
    }

    [Authored]
    public class SkinSingleStringProperty
    {
        public string propName = "";
        public string? propVal;
        public bool generateScript = true;
    }

    [Authored]
    public class SkinSingleColorProperty
    {
        public string propName = "";
        public Color propVal;
        public bool generateScript = true;
    }

    /// <summary>
    /// Names need to be unique only within one list, because each getter reads its own: an int and
    /// a text may both be called "count".
    /// </summary>
    public List<SkinSingleIntProperty>? singleIntPropList = [];
    public List<SkinSingleFloatProperty>? singleFloatPropList = [];
    public List<SkinSingleBoolProperty>? singleBoolPropList = [];
    public List<SkinSingleStringProperty>? singleStringPropList = [];
    public List<SkinSingleColorProperty>? singleColorPropList = [];

    // A missing name returns a value that is easy to notice.
    public int GetSingleIntProperty(string name) => singleIntPropList?.Find(entry => entry.propName == name)?.propVal ?? -1;
    /// <summary>
    /// NaN is unequal to every number, even to itself, so a caller must test for a missing name
    /// with float.IsNaN and not with ==.
    /// </summary>
    public float GetSingleFloatProperty(string name) => singleFloatPropList?.Find(entry => entry.propName == name)?.propVal ?? float.NaN;
    public bool GetSingleBoolProperty(string name) => singleBoolPropList?.Find(entry => entry.propName == name)?.propVal ?? false;
    /// <summary>
    /// Null means either that the name is missing or that its entry has no text.
    /// </summary>
    public string? GetSingleStringProperty(string name) => singleStringPropList?.Find(entry => entry.propName == name)?.propVal;
    public Color GetSingleColorProperty(string name) => singleColorPropList?.Find(entry => entry.propName == name)?.propVal ?? Color.Black;
}
