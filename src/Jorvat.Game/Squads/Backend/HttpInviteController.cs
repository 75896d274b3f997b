/*
 * Carries out the local player's invitation steps through backend requests and raises the base
 * class's events only when a request succeeds. A refused acceptance turns into a decline, while an
 * unanswered one leaves the invitation alone. CurrentStatus is shared with
 * HttpRelaySquadController: while it is not None, a listed platoon is not taken for a leftover and
 * left.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

/// <summary>Sends and answers invitations through the backend.</summary>
public sealed class HttpInviteController()
    : InviteController<HttpInviteController.Invite>(() => (long)GameData.CorrectedCurrentTimeStamp)
{
    const string PREFIX = HttpRelaySquadController.PREFIX;

    public enum Status
    {
        None,
        Accepting,
        Declining,
    }

    public sealed record Invite(RelayPlayerModel fromPlayer, int squadID);

    public Status CurrentStatus { get; private set; }

    public override void SendInvite(SquadPlayerModel player) =>
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "player/add", ("playerId", player.ID)),
            _ =>
            {
                // Only now do subscribers of OnInviteSended hear of it; a failed request is merely
                // logged.
                base.SendInvite(player);
                MessageBox.Show(
                    MessageBox.Type.Info,
                    Localizer.GetText("lblSquadInviteSend", ColourCodes.Escape(player.NickName))
                );
            },
            response => Log.Error($"Не смог пригласить игрока\n{response.text}")
        );

    public override void AcceptInvite(Invite inviteModel) => AcceptInvite(inviteModel, null);

    /// <summary>The callback learns whether the backend agreed.</summary>
    public void AcceptInvite(Invite invite, Action<bool>? callback)
    {
        CurrentStatus = Status.Accepting;
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "player/accept/invite", ("platoonId", invite.squadID)),
            _ =>
            {
                base.AcceptInvite(invite);
                Finish(true);
            },
            response =>
            {
                Log.Error($"Не смог принять приглашение\n{response.text}");
                if (response.IsUnanswered)
                {
                    // The invitation still stands, and is shown again.
                    CallFailure.Tell(response);
                    Finish(false);
                }
                else if (GameData.IsHangarScene)
                    MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("squadDissolvedText"), GiveUp);
                else
                    GiveUp();
            }
        );

        // In the hangar this is handed to the message box, so the status stays Accepting until the
        // box calls it.
        void GiveUp()
        {
            DeclineInvite(invite);
            Finish(false);
        }

        void Finish(bool hasJoined)
        {
            // The callback runs before the status returns to None, so whatever it does is still
            // covered by the status that HandleSquadInfoUpdate checks.
            callback?.Invoke(hasJoined);
            CurrentStatus = Status.None;
        }
    }

    public override void DeclineInvite(Invite inviteModel) => DeclineInvites([inviteModel]);

    public void DeclineInvites(Invite[] invites)
    {
        CurrentStatus = Status.Declining;
        // Squads 4 and 7 give "[4,7]". An empty array gives "[]", and the request is still sent.
        var ids = $"[{string.Join(',', invites.Select(invite => invite.squadID))}]";
        Manager.StartAsyncRequest(
            Manager.RequestWith(PREFIX + "player/reject/invite", ("platoonIds", ids)),
            Finish,
            Finish
        );

        // Success and failure both end here, so a failed decline cannot leave the status stuck at
        // Declining.
        void Finish(Response _) => CurrentStatus = Status.None;
    }
}
