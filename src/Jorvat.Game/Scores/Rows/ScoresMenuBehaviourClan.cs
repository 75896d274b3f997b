/*
 * Remembers the clan whose row was clicked, so that the menu's items know what they act on.
 * Joining goes through three steps: OnClanApplyToJoin closes the menu, AskToJoin asks for
 * confirmation, and ClanApplyToJoin sends the request.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Clans;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>What a clan's row offers: its web page, and a request to join.</summary>
public sealed class ScoresMenuBehaviourClan : ScoresMenuBehaviour
{
    public const string JoinItem = "ClanJoin";

    Clan scoresClan = new();

    public void ShowContextMenu(UiItem item, Widget layout, Clan clan)
    {
        scoresClan = clan;
        // Both conditions must hold. With a limit of 20 members, a clan of 19 can offer the item
        // and a clan of 20 cannot.
        contextMenu.SetMenuItem(JoinItem, ScoresPageClans.MayJoinAClan && clan.MembersCount < GameData.maxClanMembers);
        ShowContextMenu(item, layout);
    }

    public void ShowClanInfo() => Choose(() => WebPageManager.Instance?.OpenParticularClanWebPage(scoresClan));

    public void OnClanApplyToJoin() => Choose(() => AskToJoin(scoresClan));

    /// <summary>
    /// The clan travels as a parameter, so a menu opened on another row before the answer cannot
    /// redirect the request.
    /// </summary>
    static void AskToJoin(Clan clan) =>
        MessageBox.Show(
            MessageBox.Type.Question,
            Localizer.GetText("lblClanApplyToJoin", ColourCodes.Escape(clan.Name)),
            answer =>
            {
                if (answer == MessageBox.Answer.Yes)
                    ClanApplyToJoin(clan);
            }
        );

    static void ClanApplyToJoin(Clan clan)
    {
        var request = Manager.Instance.CreateRequest("/player/addClanRequest");
        request.Form.Add("clanId", clan.Id);
        Manager.StartAsyncRequest(
            request,
            _ =>
            {
                // Recorded only once the request has succeeded; a failure is just logged and
                // leaves the profile as it was.
                ProfileInfo.ClanAppliedTo = clan.Name;
                var wait = Clock.GetTimerString(GameData.chatModeratorAvailableBanTime, trimmedResult: true);
                var text = Localizer.GetText("lblClanAppliedToJoin", ColourCodes.Escape(clan.Name), wait);
                if (MessageBox.Instance != null)
                    MessageBox.Show(MessageBox.Type.Info, text);
            },
            answer => Log.Warning($"The request to join a clan failed: {answer.error}")
        );
    }
}
