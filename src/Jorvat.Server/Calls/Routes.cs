/*
 * Maps request paths to the methods that serve them and tells which calls need a session. Find
 * resolves a path to a Route, by exact key first and then by a template that ends in "{id}".
 * SignedCall runs the Route it is given and resumes the session beforehand when NeedsSession is
 * set. "/options/load" has to work without a token, because its answer is what brings the client
 * one. Nothing changes the table once it is built, so requests can share it.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Practice;

namespace Jorvat.Server.Calls;

/// <summary>Every signed call of the backend.</summary>
static class Routes
{
    /// <summary>
    /// A new entry asks for a session unless it says NeedsSession: false, since Route defaults to
    /// true. Keys match by exact case, so "/Player/login" is not found. Writing a key twice does
    /// not fail: the indexer keeps the later route and the earlier one is lost without notice. The
    /// paint entries are lambdas that fix the PaintKind, so that one method can serve two paths.
    /// </summary>
    static readonly Dictionary<string, Route> Table = new()
    {
        ["/options/load"] = new(SessionCalls.LoadOptions, NeedsSession: false),
        ["/player/log"] = new(SessionCalls.Log, NeedsSession: false),
        ["/player/save"] = new(SessionCalls.Save),

        ["/player/registration/register"] = new(AccountCalls.Register),
        ["/player/login"] = new(AccountCalls.LogIn),
        ["/player/changeNickName"] = new(AccountCalls.ChangeNickName),
        ["/player/rejectNickName"] = new(AccountCalls.RejectNickName),

        ["/player/pageTicket"] = new(AccountCalls.IssuePageTicket),

        ["/player/eula/accept"] = new(MenuCalls.AcceptAgreement),
        ["/player/feedback"] = new(MenuCalls.SendFeedback),
        ["/player/notification/callback"] = new(MenuCalls.AnswerNotification),
        ["/player/rateGame"] = new(MenuCalls.RateGame),
        ["/player/rateGameCancel"] = new(MenuCalls.DeclineRating),

        ["/korvix/offers/click/{id}"] = new(PromotionCalls.ClickOffer),
        ["/korvix/offers/install/{id}"] = new(PromotionCalls.InstallOffer),
        ["/attribution/conversion"] = new(PromotionCalls.KeepConversion),

        ["/player/info"] = new(PlayerCardCalls.Show),
        ["/statistics/friends"] = new(FriendCalls.List),
        ["/player/addFriend"] = new(FriendCalls.Add),
        ["/player/acceptFriend"] = new(FriendCalls.Accept),
        ["/player/declineFriend"] = new(FriendCalls.Decline),
        ["/player/removeFriend"] = new(FriendCalls.Remove),

        ["/chat/getMessages"] = new(ChatCalls.ReadPublic),
        ["/chat/setMessage"] = new(ChatCalls.WritePublic),
        ["/chat/getClanMessages"] = new(ChatCalls.ReadClan),
        ["/chat/setClanMessage"] = new(ChatCalls.WriteClan),
        ["/chat/getFriendsMessages"] = new(ChatCalls.ReadFriends),
        ["/chat/setFriendMessage"] = new(ChatCalls.WriteFriend),
        ["/chat/blacklist/add"] = new(ModerationCalls.Blacklist),
        ["/player/chatBan"] = new(ModerationCalls.Ban),
        ["/player/chatComplaint"] = new(ModerationCalls.Complain),

        ["/player/addClanRequest"] = new(ClanCalls.Apply),
        ["/player/approveClanRequest"] = new(ClanCalls.Approve),
        ["/player/rejectClanRequest"] = new(ClanCalls.Reject),
        ["/statistics/setScore"] = new(ScoreCalls.List),
        ["/tournament/info"] = new(ScoreCalls.TellEnd),

        ["/battle/start"] = new(BattleCalls.Start),
        ["/battle/events"] = new(BattleCalls.ReportEvents),

        ["/platoons/add/platoon"] = new(PlatoonCalls.Create),
        ["/platoons/remove"] = new(PlatoonCalls.Dissolve),
        ["/platoons/player/leave"] = new(PlatoonCalls.Leave),
        ["/platoons/player/kick"] = new(PlatoonCalls.Kick),
        ["/platoons/player/add"] = new(PlatoonCalls.Invite),
        ["/platoons/player/accept/invite"] = new(PlatoonCalls.Accept),
        ["/platoons/player/reject/invite"] = new(PlatoonCalls.Reject),

        ["/shop/buyTank"] = new(VehicleCalls.Buy),
        ["/shop/installTank"] = new(VehicleCalls.Install),
        ["/shop/buyModule"] = new(VehicleCalls.BuyModule),
        ["/shop/deliverModule"] = new(VehicleCalls.DeliverModule),
        ["/shop/buyCamouflage"] = new(call => PaintCalls.Buy(call, PaintKind.Camouflage)),
        ["/shop/buyDecal"] = new(call => PaintCalls.Buy(call, PaintKind.Decal)),
        ["/shop/installCamouflage"] = new(call => PaintCalls.Install(call, PaintKind.Camouflage)),
        ["/shop/installDecal"] = new(call => PaintCalls.Install(call, PaintKind.Decal)),
        ["/shop/buyConsumable"] = new(SupplyCalls.BuyConsumable),
        ["/shop/buyFullFuel"] = new(SupplyCalls.BuyFullFuel),
        ["/shop/fuelForInvite"] = new(SupplyCalls.FuelForInvite),

        ["/player/getDailyBonus"] = new(AwardCalls.TakeDailyBonus),
        ["/player/getLevelUpAward"] = new(AwardCalls.TakeLevelUpAward),
        ["/player/getNewbieGoldKitReward"] = new(AwardCalls.TakeGoldKitReward),
        ["/gamble/wheel/roll"] = new(WheelCalls.Roll),
        ["/gamble/wheel/reward"] = new(WheelCalls.Reward),
        ["/ads/watching/finished"] = new(AdvertCalls.Reward),
        ["/ads/watching/canceled"] = new(call => call.Report(ProfileParts.Adverts)),

        ["/practice/login"] = new(SocialCalls.PracticeLogIn),
        ["/player/socialActivity"] = new(SocialCalls.ReportActivity),
        ["/upload/screenshot"] = new(PictureUploads.Screenshot),
        ["/upload/vk/wall"] = new(PictureUploads.ForVkWall),
        ["/upload/ok/wall"] = new(PictureUploads.ForOkWall),

        ["/billing/checkout"] = new(BillingCalls.CheckOut),
        ["/billing/purchase"] = new(BillingCalls.Redeem),
    };

    /// <summary>
    /// Gives the keys as they are written, so a template appears as "/korvix/offers/click/{id}" and
    /// not as the paths that it matches.
    /// </summary>
    public static IEnumerable<string> Paths => Table.Keys;

    /// <summary>A path that ends in "/{id}" in the table takes any last segment, as <see cref="Call.PathId"/>.</summary>
    public static Route? Find(string path)
    {
        // Without a slash LastIndexOf gives -1, so this is 0, the prefix is empty and the lookup
        // of a bare "{id}" finds nothing.
        var last = path.LastIndexOf('/') + 1;
        // For "/korvix/offers/click/77" the exact lookup fails, "/korvix/offers/click/" with
        // "{id}" added is found, and PathId becomes "77". A path that stops at that last slash
        // matches too, with an empty PathId, which the called method must deal with. The with
        // expression copies the route, so one request's id does not reach the entry shared through
        // Table.
        return Table.GetValueOrDefault(path)
            ?? (Table.TryGetValue(path[..last] + "{id}", out var route) ? route with { PathId = path[last..] } : null);
    }
}
