using Cinderhold;

namespace GameEvents;

// Events about the steps of a turn.

/// <summary>Sent when a swap has ended, including one that was reversed.</summary>
public sealed class SwapFinish : ZGameEventBase<SwapFinish>;

/// <summary>Sent when a tapped special piece has been triggered.</summary>
public sealed class DoubleTapFinish : ZGameEventBase<DoubleTapFinish>;

/// <summary>Sent when the pieces of a match start to disappear.</summary>
public sealed class GameMatchAnimDone : ZGameEventBase<GameMatchAnimDone>;

/// <summary>Sent when no piece on the board is moving anymore.</summary>
public sealed class ElementFallEnd : ZGameEventBase<ElementFallEnd>;

/// <summary>Sent when all goals of the page are reached for the first time.</summary>
public sealed class GameMatchFinishTarget : ZGameEventBase<GameMatchFinishTarget>;
