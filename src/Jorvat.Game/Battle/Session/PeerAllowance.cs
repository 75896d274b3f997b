using System.Runtime.CompilerServices;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Hub;

namespace Jorvat.Game.Battle;

/// <summary>How often each of the other players may do one thing to this client. It lasts for his stay in the room.</summary>
sealed class PeerAllowance(double perSecond, double most)
{
    /// <summary>
    /// For all that this client has to answer: the relay would take a flood of answers for its own offence. An honest
    /// master with nine bots on one victim stays under a third of it.
    /// </summary>
    public static readonly PeerAllowance Demands = new(perSecond: 20, most: 100);

    /// <summary>For what this client only shows, such as shots. A master's ten tanks fire seven times a second at most.</summary>
    public static readonly PeerAllowance Sights = new(perSecond: 20, most: 60);

    public static readonly PeerAllowance Vehicles = new(perSecond: 0, most: 1);

    readonly ConditionalWeakTable<RelayPlayer, Budget> left = [];

    public bool Admits(int actorNumber)
    {
        if (Multiplayer.Room?.Find(actorNumber) is not { IsLocal: false } peer)
            return true;
        if (!left.TryGetValue(peer, out var his))
            left.Add(peer, his = new(perSecond, most, Time.RealPrecise));
        return his.TrySpend(1, Time.RealPrecise);
    }
}
