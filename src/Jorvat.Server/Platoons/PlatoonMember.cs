/*
 * Copies a player's id and name, so later renames don't reach it.
 */
using Jorvat.Server.Players;

namespace Jorvat.Server.Platoons;

sealed record PlatoonMember(int Id, string NickName)
{
    public static PlatoonMember Of(PlayerState player) => new(player.Id, player.NickName);
}
