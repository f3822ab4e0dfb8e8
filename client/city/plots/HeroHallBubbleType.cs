namespace Cinderhold;

/// <summary>The types of the bubble above the hall of heroes.</summary>
public enum HeroHallBubbleType : sbyte { None, Recruit, Resource, BattlePower, CanBuy, NextLevelCanBuy }
