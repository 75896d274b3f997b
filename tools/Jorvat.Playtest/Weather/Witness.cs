using Jorvat.Engine.Hosting;
using Jorvat.Game.Chat;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;

namespace Jorvat.Playtest.Weather;

/// <summary>Stands behind one player inside his client, and speaks up when the screen does what he has not asked for.</summary>
static class Witness
{
    /// <summary>Seconds in which the screen still follows a press.</summary>
    const double Response = 1.5;

    /// <summary>Seconds, less one, after which the maps make way for the main menu.</summary>
    const double LongestChoice = 39;

    static string place = Whereabouts.Loading;
    static double placeSince;
    static (int Id, bool IsVip) self;
    static string kits = "";
    static MessageBox.Data? box;

    public static Action<string> Complain { get; set; } = _ => { };

    /// <summary>Looks once a frame, and says where the player is.</summary>
    public static string Look()
    {
        var now = Whereabouts.Place;
        if (now != place)
        {
            if (IsPage(place) && IsUntouched && !IsMeant(now))
                Complain($"{place} gave way to {now}, though nobody had pressed anything there");
            place = now;
            placeSince = Time.RealPrecise;
            self = (ProfileInfo.profileId, ProfileInfo.IsPlayerVip);
            kits = KitsOnOffer;
        }
        var shown = MessageBox.IsShown ? MessageBox.Instance!.data : null;
        if (shown != null && !ReferenceEquals(shown, box) && shown.text == box?.text && !MayRepeat(shown))
            Complain($"The same box comes twice: {shown.text}");
        box = shown;
        return now;
    }

    /// <summary>
    /// Each order, each name asked for and each stranger who is asked to be a friend has an answer of its own, and several
    /// may come while a box is open. A captain is refused as often as he sends a squad without fuel to battle. A box that
    /// goes away by itself comes back when it is true again.
    /// </summary>
    static bool MayRepeat(MessageBox.Data shown) =>
        shown.isStillTrue is not null
        || shown.text == Localizer.GetText("OrderUnanswered")
        || shown.text == Localizer.GetText("lblNotEnoughGoldForNick")
        || shown.text == Localizer.GetText("lblRequestToAddAsFriendFailed")
        || Localizer.GetText("squadNotEnoughFuel").Split("%%0").All(shown.text.Contains);

    static string KitsOnOffer =>
        string.Join(' ', KitsManager.Instance?.AllKits.Where(kit => kit.NeedToShow).Select(kit => kit.ItemId) ?? []);

    /// <summary>The main menu makes way for what has waited for it.</summary>
    static bool IsPage(string place) => place is not GUIPager.MainMenu && !place.StartsWith('(');

    /// <summary>A captain leads his squad, and another player and a new VIP get a hangar of their own.</summary>
    static bool IsMeant(string next) =>
        next is Whereabouts.Closed
        || SquadFacade.InSquad
        || (
            next is Whereabouts.Loading
            && (ProfileInfo.profileId != self.Id || (ProfileInfo.IsPlayerVip && !self.IsVip))
        )
        || place switch
        {
            ChatManager.PageName => MessageBox.IsShown,
            // A log-in leads home, however late its answer comes.
            GameAccount.PageName => true,
            Bank.PageName => Bank.Instance?.IsActiveKits() == false,
            SpecialOffersPage.PageName => SpecialOffersPage.Instance?.row.HasActiveFrames == false,
            MapFramesCreator.PageName => Time.RealPrecise - placeSince > LongestChoice,
            // The backend has had his consent, and only its answer was lost.
            AcceptBox.PageName => ProfileInfo.EULA,
            // Whatever changes on that shelf closes the pages of the kits.
            _ => place.EndsWith("_details", StringComparison.Ordinal) && KitsOnOffer != kits,
        };

    static bool IsUntouched => Steps.LastInputAt < placeSince && Time.RealPrecise - placeSince > Response;
}
