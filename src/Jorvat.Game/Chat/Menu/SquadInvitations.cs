/*
 * Decides whether the player may invite somebody into his squad, and sends the invitation.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.Squads;

namespace Jorvat.Game.Chat;

/// <summary>Whom the chat offers to invite into the player's squad.</summary>
public static class SquadInvitations
{
    /// <summary>
    /// An earlier invitation blocks a new one up to and including its inviteTime: with 100 it still
    /// blocks at 100, but not at 101. The level comes from the player's score and may equal
    /// playerLevel.
    /// </summary>
    public static bool CanInvite(Player player) =>
        SquadFacade.IsCaptain
        && player.Id != SquadFacade.MyPlayer?.ID
        && Multiplayer.InRoom
        && SquadFacade.Players.Count < GameData.SquadSettings.maxPlayers
        && !SquadFacade.ContainsPlayer(player.Id)
        && !(SquadFacade.InvitedPlayers.TryGetValue(player.Id, out var invited) && invited.inviteTime >= Time.Now)
        && ProfileInfo.LevelForExperience(player.Score) >= GameData.SquadSettings.playerLevel;

    public static void Invite(Player player) =>
        SquadFacade.SendInviteTo(new RelayPlayerModel(player.Id, player.NickName));
}
