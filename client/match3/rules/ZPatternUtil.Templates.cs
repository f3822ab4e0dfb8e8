using System.Collections.Generic;

namespace Cinderhold;

// The templates for matches. They are content, and the scripts install them when they start.
public static partial class ZPatternUtil
{
    /// <summary>
    /// A template: the cells of a match relative to its anchor, which is not listed. Templates are not rotated or mirrored, so each
    /// orientation needs its own.
    /// </summary>
    public sealed class PatternSet(PatternName name, ZCoordinate[] template, bool fixCenter, bool checkExtension)
    {
        public PatternName name = name;
        public ZCoordinate[] template = template;
        public bool fixCenter = fixCenter;

        /// <summary>Whether a match is extended by the extension templates that fit.</summary>
        public bool checkExtension = checkExtension;

        public PatternSet() : this(PatternName.NONE, [], false, false) { }
    }

    /// <summary>The template lists as they are stored in a file.</summary>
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

    /// <summary>Installs the templates. Earlier templates take precedence: they claim their pieces before later ones are tried.</summary>
    public static void SetPatternSet(List<PatternSet> patterns, List<PatternSet> easyPatterns, List<PatternSet> extensionPatterns)
    {
        _patterns = patterns;
        _easyPatterns = easyPatterns;
        _extensionPatterns = extensionPatterns;
        MatchGrid.BoardChanges++;
    }
}
