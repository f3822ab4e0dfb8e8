/*
 * Turns condition texts from the table into typed objects, without checking whether a condition is
 * met. GetVisibleConditions splits a text at commas, and GetVisibleCondition reads the leading
 * number of each piece and picks the class that fits its parameters. Both the plain condition
 * fields and unlockfuliBtn are filled this way.
 */
using System;

namespace Cinderhold;

public static partial class Settings
{
    /// <summary>
    /// The table writes these numbers as the first part of a condition, so changing one changes the
    /// meaning of existing rows. A new member also needs a case in GetVisibleCondition, or it
    /// parses to null.
    /// </summary>
    public enum VisibleConditionType
    {
        LandNum = 0,
        BuildingLevel = 1,
        FirstGetItem = 2,
        FirstJoinAlliance = 3,
        VipLevel = 4,
        FightCapacity = 5,
        Chapter = 6,
        Chapter2 = 7,
        NeedItem = 96,
        ArmySetoutTargetLevelSoldierNum = 97,
        ArmySetoutHeroNum = 98,
        ArmySetoutSoldierNum = 99,
        WatchAdNum = 100,
    }

    /// <summary>A condition for showing a part of the game. The code that shows the part checks it.</summary>
    public interface IVisibleCondition
    {
        /// <summary>
        /// Tells the reader which class to cast to, as the parameters are only on the concrete
        /// classes.
        /// </summary>
        VisibleConditionType type { get; }
    }

    public abstract class VisibleCondition(VisibleConditionType type) : IVisibleCondition
    {
        private readonly VisibleConditionType _type = type;

        public VisibleConditionType type => _type;
    }

    /// <summary>
    /// Parts after the type number are ignored.
    /// </summary>
    public class SimpleVisibleCondition(VisibleConditionType type) : VisibleCondition(type);

    /// <summary>
    /// For "4|10" the value is 10. A text without the second part throws while the object is being
    /// built.
    /// </summary>
    public class SinlgeIntParamVisibleCondition(VisibleConditionType type, string[] parts) : VisibleCondition(type)
    {
        public readonly int value = MetaNumber.ParseInt(parts[1]);
    }

    public class DoubleIntParamVisibleCondition(VisibleConditionType type, string[] parts) : VisibleCondition(type)
    {
        public readonly int value1 = MetaNumber.ParseInt(parts[1]);
        public readonly int value2 = MetaNumber.ParseInt(parts[2]);
    }

    /// <summary>
    /// Keeps the first parameter as text: "1|3001|5" gives "3001" and 5.
    /// </summary>
    public class StringIntParamVisibleCondition(VisibleConditionType type, string[] parts) : VisibleCondition(type)
    {
        public readonly string value1 = parts[1];
        public readonly int value2 = MetaNumber.ParseInt(parts[2]);
    }

    /// <summary>
    /// Parses conditions such as "4|10,1|3001|5": VIP level 10, and building 3001 at level 5. An unknown type becomes null.
    /// </summary>
    public static IVisibleCondition?[]? GetVisibleConditions(string? text) =>
        string.IsNullOrEmpty(text) ? null : Array.ConvertAll(text.Split(','), GetVisibleCondition);

    /// <summary>
    /// The cast accepts undefined numbers, which then fall to the null case. The null keeps its
    /// place in the array, so positions still match the text.
    /// </summary>
    private static IVisibleCondition? GetVisibleCondition(string text)
    {
        string[] parts = text.Split('|');
        var type = (VisibleConditionType)MetaNumber.ParseInt(parts[0]);
        return type switch
        {
            VisibleConditionType.BuildingLevel => new StringIntParamVisibleCondition(type, parts),
            VisibleConditionType.FirstGetItem or VisibleConditionType.FirstJoinAlliance or VisibleConditionType.WatchAdNum =>
                new SimpleVisibleCondition(type),
            VisibleConditionType.NeedItem or VisibleConditionType.ArmySetoutTargetLevelSoldierNum =>
                new DoubleIntParamVisibleCondition(type, parts),
            VisibleConditionType.LandNum or VisibleConditionType.VipLevel or VisibleConditionType.FightCapacity
                or VisibleConditionType.Chapter or VisibleConditionType.Chapter2 or VisibleConditionType.ArmySetoutHeroNum
                or VisibleConditionType.ArmySetoutSoldierNum => new SinlgeIntParamVisibleCondition(type, parts),
            _ => null,
        };
    }
}
