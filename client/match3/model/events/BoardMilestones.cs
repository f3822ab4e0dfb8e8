using Cinderhold;

namespace GameEvents;

// Sent as a turn takes its course.

/// <summary>A swap has ended, whether it stayed or went back.</summary>
public sealed class SwapFinish : ZGameEventBase<SwapFinish>;

/// <summary>A tapped special piece has gone off.</summary>
public sealed class DoubleTapFinish : ZGameEventBase<DoubleTapFinish>;

/// <summary>The pieces of a match begin to go.</summary>
public sealed class GameMatchAnimDone : ZGameEventBase<GameMatchAnimDone>;

/// <summary>The board has come to rest.</summary>
public sealed class ElementFallEnd : ZGameEventBase<ElementFallEnd>;

/// <summary>Every goal of the page is reached for the first time.</summary>
public sealed class GameMatchFinishTarget : ZGameEventBase<GameMatchFinishTarget>;
