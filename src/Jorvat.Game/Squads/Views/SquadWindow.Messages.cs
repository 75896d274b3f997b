/*
 * Turns squad events into message boxes, and takes an invitation from its panel to the invite
 * controller. ShowInvite opens the panel, Reply passes on the answer, and OnAcceptAnswered opens
 * or hides the window once an acceptance has its result. The handlers of squad events are
 * subscribed in OnStarted and removed in OnDestroyed.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Squads;

// Invitations, and the boxes that say what has become of the squad.
public sealed partial class SquadWindow
{
    public void ShowInvite(HttpInviteController.Invite invite)
    {
        // An invitation that is being answered is still listed by answers that were on their way.
        if (
            !SquadFacade.InSquad
            && SquadFacade.InviteController is { CurrentStatus: HttpInviteController.Status.None } invites
            && !invites.IsInviteFromPlayerIgnored(invite.fromPlayer)
        )
            m_inviteMessage.Show(invite, answer => Reply(invites, invite, answer));
    }

    static void Tell(string key, params object?[] parameters) =>
        MessageBox.Show(MessageBox.Type.Info, Localizer.GetText(key, parameters));

    static void OnLeaveWithReasonMessage(LeaveReasons reason)
    {
        // A lost connection is told by a routine, since its message has to wait. Reasons other
        // than the two named in the switch get the "squadInBattle" text.
        if (reason == LeaveReasons.EthernetFailed)
            RoutineHelper.Start(TellOfLostConnection());
        else
            Tell(
                reason switch
                {
                    LeaveReasons.Kicked => "squadOnKickMessage",
                    LeaveReasons.Dissolved => "squadDissolvedText",
                    _ => "squadInBattle",
                }
            );
    }

    /// <summary>Once the server answers again, only the end of the squad is still true.</summary>
    static IEnumerator TellOfLostConnection()
    {
        yield return OutageWatch.TellUntilAnswered();
        // The wait may outlast the hangar, and in another scene the message is dropped.
        if (GameData.IsHangarScene)
            Tell("squadDissolvedText");
    }

    static void OnPlayerNotEnoughFuel(int playerID)
    {
        // The ID may belong to nobody in the squad by now, and then there is no name to show.
        if (SquadFacade.GetPlayerByID(playerID) is not { } member)
            return;
        // The nickname is a player's own text, so its colour codes are escaped before it goes into
        // the message.
        Tell("squadNotEnoughFuel", ColourCodes.Escape(member.NickName));
        Log.Error("У игрока во взводе не хватает топлива");
    }

    static void OnPlaceLost() => Tell("squadPlaceLost");

    void OnCreationFailed()
    {
        Hide();
        if (SquadFacade.SquadController?.CreationFailure is { } answer)
            CallFailure.Tell(answer, "squadNotCreated");
        else
            Tell("squadNotCreated");
    }

    void Reply(HttpInviteController invites, HttpInviteController.Invite invite, InviteMessage.Answer answer)
    {
        // Taken at the click, because by the time the result comes the active page may be a
        // different one.
        var askingPage = GUIPager.ActivePageName;
        if (answer == InviteMessage.Answer.YES)
            invites.AcceptInvite(invite, isAccepted => OnAcceptAnswered(isAccepted, askingPage));
        else if (answer == InviteMessage.Answer.NO)
            invites.DeclineInvite(invite);
        else
            invites.IgnorePlayerInvites(invite.fromPlayer, m_IGNORE_TIME_SECOND);
    }

    /// <summary>The answer may find another hangar, or none, or a player who has opened another page.</summary>
    static void OnAcceptAnswered(bool isAccepted, string? askingPage)
    {
        if (isAccepted && SquadFacade.SquadController is { InSquad: true, CurrentSquadID: var id })
        {
            // The signal is fired for each successful acceptance, even when the page check below
            // keeps the window closed.
            SignalManager.Bus.Fire(new SquadJoinSignal(id));
            if (GUIPager.MayLeadOnFrom(askingPage))
                Instance?.Show();
        }
        else
            Instance?.Hide();
    }
}
