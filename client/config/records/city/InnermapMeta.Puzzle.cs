/*
 * Describes an area's puzzle battle; the enum's numbers must match the first number in the
 * "triggerEvent" column.
 */
namespace Cinderhold;

public partial class InnermapMeta
{
    public enum PuzzleMiniLevelType
    {
        OldPuzzleMini = 1,
        NewPuzzleMini = 2,
    }

    /// <summary>The puzzle battle for an area.</summary>
    public class PuzzleMiniData
    {
        public PuzzleMiniLevelType levelType;
        public int levelId;
    }
}
