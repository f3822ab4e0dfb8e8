namespace Cinderhold;

/// <summary>A strip and its new current tab.</summary>
public record struct BaseTabNewAndInt(BaseTabNewBehaviour BaseTabNew, int IntValue);
