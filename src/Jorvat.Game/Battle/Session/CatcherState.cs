namespace Jorvat.Game.Battle;

/// <summary>Where a client stands with its battle room. The four states of a reconnection are never entered.</summary>
public enum CatcherState
{
    Sleep,
    InBattle,
    InRoom,
    Connected,
    Reconnecting,
    ReconnectNeeded,
    CannotConnect,
    WaitingMasterResponse,
    ForcedDisconnect,
}
