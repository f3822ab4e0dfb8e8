namespace ZMatch3Editor;

/// <summary>The goal of things that are brought to a collect point, with its numbers as they were typed.</summary>
public sealed class EditorCollectionTarget
{
    /// <summary>How many birds are wanted.</summary>
    public string total = "0";
    public string min = "0", num2 = "0", num3 = "0", birdCollectNum = "0", penguinCollectNum = "0";

    /// <summary>Whether COLLECTION1, COLLECTION2, COLLECTION3 and PENGUIN are collected.</summary>
    public bool flagCollection1, flagCollection2, flagCollection3, flagCollection4;
}
