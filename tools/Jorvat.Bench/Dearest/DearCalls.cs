using Jorvat.Server.Calls;

namespace Jorvat.Bench.Dearest;

/// <summary>The dearest form of each call that the backend allows.</summary>
static class DearCalls
{
    const int FullBody = 200_000;

    static readonly string LongText = new('x', FullBody);

    static readonly Dictionary<string, DearCall> Forms = new()
    {
        ["/options/load"] = new(),
        ["/player/log"] = new(_ => [("location", LongText)]),
        ["/player/save"] = new(server =>
            [
                ("data", new { AvatarOption = LongText[..8000], ControlOption = LongText[..8000] }),
                ("timestamp", 2),
                ("lastTimestamp", 1),
                ("reload", 1),
                ("vkontakte", server.PracticeUid),
            ]
        ),

        ["/player/registration/register"] = new(_ => [("email", $"{Guid.NewGuid()}@tanks.example")]),
        ["/player/login"] = new(_ => [("email", "nobody@tanks.example"), ("password", "guess")])
        {
            MayBeRefused = true,
        },
        ["/player/changeNickName"] = new(_ => [("nick", "Tanker")]),
        ["/player/rejectNickName"] = new(),
        ["/player/pageTicket"] = new(),

        ["/player/eula/accept"] = new(),
        ["/player/feedback"] = new(_ => [("message", new string('я', 300)), ("email", "@" + new string('я', 319))]),
        ["/player/notification/callback"] = new(_ => [("id", 1), ("button", "Acquire")]),
        ["/player/rateGame"] = new(),
        ["/player/rateGameCancel"] = new(),

        ["/korvix/offers/click/{id}"] = new(),
        ["/korvix/offers/install/{id}"] = new(Before: server =>
            server.Richest.Call($"/korvix/offers/click/{CrowdedServer.OfferedGame}")
        ),
        ["/attribution/conversion"] = new(_ => [("conversionData", LongText)]),

        ["/player/info"] = new(server => [("playerId", server.RichestId)]),
        ["/statistics/friends"] = new(FriendsOfNetwork),
        ["/player/addFriend"] = new(NamingFriend),
        ["/player/acceptFriend"] = new(NamingFriend),
        ["/player/declineFriend"] = new(NamingStranger),
        ["/player/removeFriend"] = new(NamingStranger),

        ["/chat/getMessages"] = new(),
        ["/chat/setMessage"] = new(_ => [("room", "country"), ("message", LongText[..123])], WaitForBurst),
        ["/chat/getClanMessages"] = new(),
        ["/chat/setClanMessage"] = new(_ => [("message", LongText[..123])], WaitForBurst),
        ["/chat/getFriendsMessages"] = new(FriendsOfNetwork),
        ["/chat/setFriendMessage"] = new(
            server => [("message", LongText[..123]), ("playerId", server.Friend)],
            WaitForBurst
        ),
        ["/chat/blacklist/add"] = new(NamingBlocked),
        ["/player/chatBan"] = new(NamingStranger),
        ["/player/chatComplaint"] = new(NamingBlocked),

        ["/player/addClanRequest"] = new(server => [("clanId", server.OwnClan)]),
        ["/player/approveClanRequest"] = new(NewestApplication, EmptyClan),
        ["/player/rejectClanRequest"] = new(NewestApplication, EmptyClan),
        ["/statistics/setScore"] = new() { Caller = server => server.Beginner },
        ["/tournament/info"] = new(),
        ["/battle/start"] = new(_ =>
            [
                (
                    "json",
                    new
                    {
                        tank = new { tankId = 1 },
                        mapId = 701,
                        fuel = 1,
                    }
                ),
            ]
        ),
        ["/battle/events"] = new(_ => [("battleId", 1), .. Enumerable.Range(1, 4000).Select(BattleEvent)]),

        ["/platoons/add/platoon"] = new(),
        ["/platoons/remove"] = new(Before: BecomeCaptain),
        ["/platoons/player/leave"] = new(server => [("platoonId", Squad(server))], BecomeCaptain),
        ["/platoons/player/kick"] = new(NamingStranger, BecomeCaptain),
        ["/platoons/player/add"] = new(NamingStranger, BecomeCaptain),
        ["/platoons/player/accept/invite"] = new(server => [("platoonId", Invitation(server))], BecomeGuest),
        ["/platoons/player/reject/invite"] = new(
            _ => [("platoonIds", Enumerable.Repeat(0, FullBody / 4))],
            BecomeGuest
        ),

        ["/shop/buyTank"] = new(Tank),
        ["/shop/installTank"] = new(Tank),
        ["/shop/buyModule"] = new(_ => [("tankId", 1), ("module", "Engine")]),
        ["/shop/deliverModule"] = new(Tank),
        ["/shop/buyCamouflage"] = new(_ => [("tankId", 1), ("camouflageId", 1)]),
        ["/shop/buyDecal"] = new(_ => [("tankId", 1), ("decalId", 1)]),
        ["/shop/installCamouflage"] = new(_ => [("tankId", 1), ("camouflageId", 1)]),
        ["/shop/installDecal"] = new(_ => [("tankId", 1), ("decalId", 1)]),
        ["/shop/buyConsumable"] = new(_ => [("consumableId", 1)]),
        ["/shop/buyFullFuel"] = new(),
        ["/shop/fuelForInvite"] = new(),

        ["/player/getDailyBonus"] = new(),
        ["/player/getLevelUpAward"] = new(),
        ["/player/getNewbieGoldKitReward"] = new(),
        ["/gamble/wheel/roll"] = new(),
        ["/gamble/wheel/reward"] = new(),
        ["/ads/watching/finished"] = new(_ => [("screen", "delivery")]),
        ["/ads/watching/canceled"] = new(),

        ["/practice/login"] = new(_ => [("network", "vk")]),
        ["/player/socialActivity"] = new(server => [("action", "shared"), ("vkontakte", server.PracticeUid)]),
        ["/upload/screenshot"] = new(Picture),
        ["/upload/vk/wall"] = new(Picture),
        ["/upload/ok/wall"] = new(Picture),

        ["/billing/checkout"] = new(_ => [("productId", "korvix.25_gold")]),
        ["/billing/purchase"] = new(server => [("productId", "korvix.25_gold"), ("receipt", $"{Receipt(server)}")]),
    };

    public static readonly DearCall Forgery = new(_ => [("location", LongText)])
    {
        IsForged = true,
        MayBeRefused = true,
    };

    /// <summary>By path, as the routes list them.</summary>
    public static IEnumerable<(string Path, DearCall Call)> All =>
        Routes.Paths.Select(path =>
            (
                path.Replace("{id}", CrowdedServer.OfferedGame),
                Forms.GetValueOrDefault(path)
                    ?? throw new InvalidOperationException(
                        $"{path} is new, and {nameof(DearCalls)} lacks its dearest form."
                    )
            )
        );

    static (string, object)[] Tank(CrowdedServer server) => [("tankId", 1)];

    static (string, object)[] NamingFriend(CrowdedServer server) =>
        [.. FriendsOfNetwork(server), ("playerId", server.Friend)];

    static (string, object)[] NamingStranger(CrowdedServer server) =>
        [.. FriendsOfNetwork(server), ("playerId", server.Stranger)];

    static (string, object)[] NamingBlocked(CrowdedServer server) => [("playerId", server.Blocked)];

    static (string, object)[] FriendsOfNetwork(CrowdedServer server) =>
        [("vkontakte", server.PracticeUid), ("social", "vkontakte"), ("friends", LongText)];

    static (string, object) BattleEvent(int number) => ("events[]", new { path = "", eventId = number });

    static (string, object)[] Picture(CrowdedServer server) =>
        [("image", Convert.ToBase64String([0xFF, 0xD8, 0xFF, .. new byte[2_000_000]]))];

    /// <summary>So many lines at once are refused.</summary>
    static void WaitForBurst(CrowdedServer server) => server.Wait(11);

    static (string, object)[] NewestApplication(CrowdedServer server) =>
        [("requestId", server.Database.Transact(() => server.Database.PendingClanRequests(server.OwnClan)[^1].Id))];

    static void EmptyClan(CrowdedServer server) =>
        server.Database.Transact(() =>
        {
            foreach (var member in server.Database.MembersOf(server.OwnClan).Skip(1))
                server.Database.RemoveMember(server.OwnClan, member);
        });

    static int Squad(CrowdedServer server) => server.Backend.Platoons.Of(server.RichestId)!.Id;

    static void BecomeCaptain(CrowdedServer server) =>
        server.Database.Transact(() => server.Backend.Platoons.Found(new(server.RichestId, "Richest")));

    static void BecomeGuest(CrowdedServer server) =>
        server.Database.Transact(() =>
        {
            server.Backend.Platoons.Remove(server.RichestId);
            server.InviteEverywhere();
        });

    static int Invitation(CrowdedServer server) =>
        server.Backend.Platoons.InvitationsTo(server.RichestId)[^1].PlatoonId;

    static string Receipt(CrowdedServer server) =>
        server.Database.Transact(() => server.Database.IssueReceipt(server.RichestId, "korvix.25_gold", null));
}
