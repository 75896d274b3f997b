namespace Jorvat.Game.Foundation.Signals.Progress;

/// <summary>The nickname step is over, with or without a name.</summary>
public sealed record EnterNickNameTutorialCompletedSignal(bool NickNameEntered);
