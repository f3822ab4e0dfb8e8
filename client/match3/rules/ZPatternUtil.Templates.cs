using System.Collections.Generic;

namespace Cinderhold;

// The shapes of matches. They are content: the scripts hand them over when they start.
public static partial class ZPatternUtil
{
    /// <summary>A shape: the cells of a match as seen from its anchor, which is not among them. Nothing is turned or
    /// mirrored, so each orientation is a template of its own.</summary>
    public sealed class PatternSet(PatternName name, ZCoordinate[] template, bool fixCenter, bool checkExtension)
    {
        public PatternName name = name;
        public ZCoordinate[] template = template;
        public bool fixCenter = fixCenter;

        /// <summary>Whether the match takes in what the extension shapes add to it.</summary>
        public bool checkExtension = checkExtension;

        public PatternSet() : this(PatternName.NONE, [], false, false) { }
    }

    /// <summary>All templates as a file holds them.</summary>
    public sealed class PatternSetJson
    {
        public List<PatternSet> Patterns = [];
        public List<PatternSet> EasyPatterns = [];
        public List<PatternSet> ExtensionPatterns = [];

        public static PatternSetJson Parse(string json)
        {
            var shapes = new PatternSetJson();
            JsonFields.Overwrite(shapes, json);
            return shapes;
        }
    }

    private static List<PatternSet> _patterns = [];
    private static List<PatternSet> _easyPatterns = [];
    private static List<PatternSet> _extensionPatterns = [];

    /// <summary>Takes the templates, the most wanted first: an early one gets its cells before a later one looks.</summary>
    public static void SetPatternSet(List<PatternSet> patterns, List<PatternSet> easyPatterns, List<PatternSet> extensionPatterns)
    {
        _patterns = patterns;
        _easyPatterns = easyPatterns;
        _extensionPatterns = extensionPatterns;
        MatchGrid.BoardChanges++;
    }
}
