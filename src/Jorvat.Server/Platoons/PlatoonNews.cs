/*
 * Puts one player's squad news into the dictionary of changes for his answer. Concern tells
 * whether there is anything to send. Write then stamps a fresh revision and takes one of two ways:
 * a member gets his squad alone, anybody else an empty list and his open invitations.
 */
namespace Jorvat.Server.Platoons;

/// <summary>A player's squad or invitations, which ride on the profile changes of every answer.</summary>
static class PlatoonNews
{
    public static bool Concern(PlatoonRegister platoons, int player) =>
        platoons.Of(player) is not null || platoons.MayShowInvitation(player);

    /// <summary>An empty list ends the client's squad, so a member never gets one.</summary>
    public static void Write(PlatoonRegister platoons, int player, Dictionary<string, object?> changes)
    {
        changes["PlatoonsRevision"] = platoons.NextRevision();
        if (platoons.Of(player) is { } platoon)
        {
            changes["Platoons"] = new[] { ToWire(platoon, platoons.InvitationsOf(platoon)) };
            return;
        }

        changes["Platoons"] = Array.Empty<object>();
        changes["PlayerPlatoonData"] = new { PlatoonsInfo = platoons.InvitationsTo(player).Select(ToWire) };
    }

    /// <summary>
    /// The captain goes out as Player and is cut from Players: members A, B, C give Player A and
    /// Players B, C.
    /// </summary>
    static object ToWire(Platoon platoon, List<Invitation> invitations) =>
        new
        {
            platoon.Id,
            Player = platoon.Owner,
            Data = new { Players = platoon.Members[1..], Invited = invitations.Select(open => open.Guest) },
        };

    /// <summary>
    /// Times are Unix seconds with the milliseconds as a fraction, so 1500 ms becomes 1.5.
    /// </summary>
    static object ToWire(Invitation invitation) =>
        new
        {
            IsInviteAccepted = false,
            invitation.PlatoonId,
            PlayerId = invitation.Captain.Id,
            PlayerNickname = invitation.Captain.NickName,
            CreateTime = invitation.Made.ToUnixTimeMilliseconds() / 1000.0,
            EndTime = (invitation.Made + PlatoonRegister.InvitationLifetime).ToUnixTimeMilliseconds() / 1000.0,
        };
}
