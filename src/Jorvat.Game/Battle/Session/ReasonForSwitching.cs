namespace Jorvat.Game.Battle;

/// <summary>Why a master hands his role to another player.</summary>
public enum ReasonForSwitching
{
    AveragePing = 1,
    MaxPing = 2,
    Pause = 3,
    Test = 99,
}
