namespace Jorvat.Game.Squads;

/// <summary>What the members of a squad tell one another over the relay.</summary>
public enum Command : byte
{
    PREPARE_TO_BATTLE,
    BATTLE_CANCELED,
    GO_TO_BATTLE,
    DISSOLVE_SQUAD,
    KICK,
    NOT_ENOUGH_FUEL,
    ACCEPT_PLAYER,
    DECLINE_PLAYER,
    CHANGE_READINESS,
    READY,
    START_BATTLE,
    Leave,
}
