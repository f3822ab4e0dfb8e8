namespace Cinderhold;

/// <summary>What the bubble over the hall of heroes offers.</summary>
public enum HeroHallBubbleType : sbyte { None, Recruit, Resource, BattlePower, CanBuy, NextLevelCanBuy }
