using Jorvat.Game.Bots;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

/// <summary>The player from whom a message has come.</summary>
readonly record struct Peer(int ActorNumber)
{
    public bool IsMaster => Multiplayer.Room?.Master.ActorNumber == ActorNumber;

    public RelayPlayer? Player => Multiplayer.Room?.Find(ActorNumber);

    public bool Is(int playerId) => playerId == ActorNumber;

    /// <summary>A player has the last word on his own vehicle, the master also on the bots.</summary>
    public bool Owns(int playerId) => BotDispatcher.IsBotId(playerId) ? IsMaster : Is(playerId);
}
