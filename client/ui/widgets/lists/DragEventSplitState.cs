namespace Cinderhold;

/// <summary>Which of two nested lists handles the current drag.</summary>
public enum DragEventSplitState { Invalid, Idle, Self, Parent }
