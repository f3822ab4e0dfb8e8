namespace ZMatch3Editor;

/// <summary>The goal of bringing objects to a collect point. Its numbers are stored as the entered text.</summary>
public sealed class EditorCollectionTarget
{
    /// <summary>The number of birds to collect.</summary>
    public string total = "0";
    public string min = "0", num2 = "0", num3 = "0", birdCollectNum = "0", penguinCollectNum = "0";

    /// <summary>Whether COLLECTION1, COLLECTION2, COLLECTION3 and PENGUIN are collected.</summary>
    public bool flagCollection1, flagCollection2, flagCollection3, flagCollection4;
}
