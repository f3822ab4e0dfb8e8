namespace Cinderhold;

/// <summary>A group of tabs and the index of its new current tab.</summary>
public record struct BaseTabNewAndInt(BaseTabNewBehaviour BaseTabNew, int IntValue);
