namespace Jorvat.Game.Squads;

/// <summary>Why a player is out of his squad without having asked for it.</summary>
public enum LeaveReasons
{
    Kicked,
    Dissolved,
    Declined,
    SquadPreparingToBattle,
    EthernetFailed,
}
