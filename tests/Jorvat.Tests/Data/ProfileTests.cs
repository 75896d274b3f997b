/*
 * Checks the player's profile: levels, money and fuel limits, prices, loading documents,
 * announcing changes and saving. Most of the state is static in ProfileInfo and GameData, so tests
 * that touch it run inside Isolated.Run or ScriptedBackend.Run, and several start from
 * LoadDefaults. Tree turns short JSON texts into the documents that ApplyLoadedData and
 * ApplyProfileChanges take. The last two tests go through a scripted backend, where requests
 * finish only as Tick moves time on.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;
using Jorvat.Tests.Backend;
using static Jorvat.Game.Data.ProfileInfo;
using static Jorvat.Tests.Backend.ScriptedBackend;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Data;

public class ProfileTests
{
    const string Save = "/player/save";
    /// <summary>
    /// Holds every key that loading demands, plus SocialActivity, which may be missing. That one
    /// has to stay last, because the test of incomplete documents skips the last key.
    /// </summary>
    const string Least =
        "{'Gold':1,'Silver':2,'NickName':'Ann','Experience':915,'Fuel':3,'MaxFuel':10,'LastVisit':0,'CurrentTank':1,"
        + "'Veriz':{'1':{'tankId':1}},'SocialActivity':['joined']}";

    /// <summary>
    /// The limit itself is outside: 299 seconds ago is online and 300 is not. A time 60 seconds
    /// ahead of the clock counts as online.
    /// </summary>
    [Theory]
    [InlineData(299, true), InlineData(300, false), InlineData(-60, true)]
    public void Another_player_is_online_for_five_minutes_of_Unix_time(int secondsAgo, bool isOnline) =>
        Isolated.Run(() =>
        {
            var seen = GameData.CorrectedCurrentTimeStamp - secondsAgo;
            var other = Player.Create(new JsonPrefs($$"""{"id":7,"lastActiveTime":{{seen}}}"""));
            Assert.Equal((7, isOnline), (other.Id, other.IsOnline));
        });

    [Fact]
    public void Levels_begin_where_the_curve_says() =>
        Isolated.Run(() =>
        {
            (int, int)[] cases =
            [
                (-1000, 1),
                (-500, 1),
                (499, 1),
                (500, 2),
                (914, 2),
                (915, 3),
                (1500, 4),
                (15_500, 10),
                (511_500, 20),
                (int.MaxValue, 44),
            ];
            // The expected starts fit 1000 × 2^(level/2 − 1) − 500, rounded up. Level 3 gives
            // 1414.2 − 500, hence 915, and level 4 gives 2000 − 500 = 1500. Experience below zero
            // stays at level 1.
            foreach (var (experience, level) in cases)
            {
                Experience = experience;
                Assert.Equal((experience, level), (experience, Level));
            }
            // Level 44 begins at 1000 × 2^21 − 500. Level 45 would begin beyond the range of int,
            // so the next limit is int.MaxValue − 500.
            Assert.Equal((2_097_151_500, 2_147_483_147), (PrevExperience, NextExperience));
        });

    [Fact]
    public void Money_fuel_and_prices_keep_their_limits() =>
        Isolated.Run(() =>
        {
            LoadDefaults();
            // The defaults give 5000 silver. A refused price must take nothing, or the exact 5000
            // on the next line could not be paid.
            Assert.False(WriteoffBalance(new(5001, PriceCurrency.Silver)));
            Assert.True(WriteoffBalance(new(5000, PriceCurrency.Silver)));
            Fuel = 12.7;
            Assert.Equal((0, 10.0), (Silver, Fuel));
            // VIP status raises the limit, so 12 is accepted; losing it brings both the limit and
            // the fuel back to 10.
            IsPlayerVip = true;
            Fuel = 12;
            IsPlayerVip = false;
            Assert.Equal((10, 10.0), (MaxFuel, Fuel));

            GameData.isPriceMultiplierEnabled = true;
            // With a base of 3 gold, the factor is 2 from 100 experience and 4 from 2000. At 2000
            // both entries qualify, and the one with the higher threshold wins, giving 12 and not
            // 6 or 24.
            GameData.priceMultipliers = [new(4, 2000, 0), new(2, 100, 0)];
            foreach (var (experience, gold) in new[] { (99, 3), (100, 6), (2000, 12) })
            {
                Experience = experience;
                Assert.Equal(gold, GoldForFullFuelTank);
            }
        });

    /// <summary>
    /// A pile's upper limit belongs to it: 5 gold is still gold_0 and 6 is gold_1. A negative price
    /// gets gold_0 even in silver.
    /// </summary>
    [Theory]
    [
        InlineData(0, PriceCurrency.Gold, "gold_0"),
        InlineData(5, PriceCurrency.Gold, "gold_0"),
        InlineData(6, PriceCurrency.Gold, "gold_1")
    ]
    [
        InlineData(900, PriceCurrency.Gold, "gold_5"),
        InlineData(1001, PriceCurrency.Silver, "silver_1"),
        InlineData(-1, PriceCurrency.Silver, "gold_0")
    ]
    public void A_price_survives_JSON_and_picks_its_pile(int value, PriceCurrency currency, string sprite)
    {
        var json = new Price(value, currency).ToDictionary().ToJsonString();
        Assert.Equal($$"""{"currency":"{{currency}}","value":"{{value}}"}""", json);
        Assert.Equal(sprite, Price.FromDictionary(Json.ParseObject(json)!).GetBankSpriteByPriceRange());
    }

    [Fact]
    public void A_document_is_applied_whole_or_not_at_all() =>
        Isolated.Run(() =>
        {
            LoadDefaults();
            foreach (var key in Tree(Least).Keys.SkipLast(1))
            {
                var document = Tree(Least);
                document.Remove(key);
                Assert.False(ApplyLoadedData(document, 7, playerId: 5));
                Assert.Contains($"Can't read {key} value", TakeErrors().Single());
                // Keys that could be read before the missing one must leave no trace, nor may the
                // player id passed in.
                Assert.Equal((5000, "Guest", 0), (Silver, PlayerName, profileId));
            }
            Assert.True(ApplyLoadedData(Tree(Least), 7) && ApplyLoadedData(Tree(Least), 8));
            Assert.Equal(2, Silver);
            Assert.Equal(3, Level);
            Assert.Equal(3, TutorialIndex);
            Assert.Equal(8, lastProfileSaveTimestamp);
            // The document was applied twice, yet the action is listed once: loading replaces the
            // list instead of adding to it.
            Assert.Equal([SocialAction.joined], socialActivity);
        });

    [Fact]
    public void The_end_of_VIP_leaves_the_free_vehicle_its_larger_tank() =>
        Isolated.Run(() =>
        {
            var owner = Tree(Least);
            (owner["Fuel"], owner["MaxFuel"]) = (11.5, 12);
            ((Dictionary<string, object?>)owner["Veriz"]!)[$"{GameData.EXTRA_FUEL_VEHICLE_ID}"] = Tree("{}");
            LoadDefaults();

            // He logs in where a VIP has played, becomes one himself, and an answer tells that it is over.
            IsPlayerVip = true;
            Assert.True(ApplyLoadedData(owner, 7));
            // The fuel of 11.5 lies above the ordinary limit of 10. If it were clipped before the
            // vehicle was taken into account, 10 would be left.
            Assert.Equal((false, 12, 11.5), (IsPlayerVip, MaxFuel, Fuel));
            IsPlayerVip = true;
            ApplyProfileChanges(Tree("{'VipExpiration':1}"));
            Assert.Equal((false, 12, 11.5), (IsPlayerVip, MaxFuel, Fuel));
        });

    /// <summary>
    /// The order of events is fixed and does not follow the keys: GameMode comes first in the
    /// document but is announced last. NickEntered alone announces nothing.
    /// </summary>
    [Theory]
    [InlineData("{'Gold':120,'Silver':4500}", "ProfileMoneyChange"), InlineData("{'NickEntered':true}", "")]
    [InlineData("{'DoubleExpTanks':[]}", "ProfileMoneyChange ShopInfoLoadedFromServer")]
    [InlineData(
        "{'GameMode':7,'IsPlayerVip':true,'Fuel':25,'Experience':500,'NickName':'Bo'}",
        "NickNameChanged PlayerLevelChanged FuelUpdated VipStatusUpdated MaxFuelUpdated ProfileMoneyChange GameModeChanged"
    )]
    public void Changes_are_announced_in_order(string changes, string events) =>
        Isolated.Run(() =>
        {
            LoadDefaults();
            flashSale = Tree("{'id':1}");
            // Enum values that share a number are listed repeatedly, so without Distinct one event
            // could be heard twice.
            var heard = Hear([.. Enum.GetValues<EventId>().Distinct()]);
            ApplyProfileChanges(Tree(changes));
            Assert.Equal(events, string.Join(' ', heard));
            // None of the documents mentions the sale, and applying any of them still clears it.
            Assert.Null(flashSale);
        });

    [Fact]
    public void The_first_save_fetches_the_profile_and_later_ones_store_the_options() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            Assert.Equal("0", rig.Calls(Save)[0]["lastTimestamp"]);
            Assert.Equal(rig.Server.Read(1).Gold, Gold);
            isInvert = true;
            SaveToServer();
            // The save needs time to finish before the option is flipped locally; only then can
            // the second sign-in prove that true came from the server.
            Tick(3);
            isInvert = false;
            rig.SignIn();
            Assert.True(isInvert);
        });

    [Fact]
    public void Saves_asked_for_meanwhile_share_one_follow_up_and_a_callback_may_ask_again() =>
        ScriptedBackend.Run(() =>
        {
            using var rig = new ScriptedBackend().SignIn();
            List<string> done = [];
            // Signing in made request 1. Request 2, for a, is dropped; b and the unnamed callback,
            // asked for meanwhile, share request 3; the save that callback asks for becomes
            // request 4.
            rig.Drop(Save);
            SaveToServer(Note("a"));
            SaveToServer(Note("b"));
            SaveToServer((_, _) => SaveToServer(Note("c")));
            Tick(10);
            Assert.Equal(["a False 2", "b True 3", "c True 4"], done);
            Assert.Equal("savingFailed", rig.Calls("/player/log").Single()["action"]);

            GameData.InBattle = true;
            // The call is refused during battle but its callback is kept: d is told by request 6,
            // after e has failed with request 5.
            Assert.Throws<InvalidOperationException>(() => SaveToServer(Note("d")));
            GameData.InBattle = false;
            // Status 1 is not enough: a profile with empty data counts as a failed save.
            rig.Answer(Save, "{'status':1,'profile':{'data':{},'timestamp':1,'playerId':1}}");
            SaveToServer(Note("e"));
            Tick(10);
            Assert.Equal(["e False 5", "d True 6"], done[3..]);
            Assert.Contains("Can't load profile! result: {", TakeErrors()[^1]);

            // What the backend could not do is tried again.
            rig.Answer(Save, "{'status':0,'error':1002}");
            SaveToServer();
            Tick(10);
            CatchUp(Note("f"));
            Tick(10);
            Assert.Equal("f True 8", done[^1]);

            // Records the name, the success and how many save requests had been sent by then,
            // which shows who shared a request.
            Action<Response, bool> Note(string name) => (_, ok) => done.Add($"{name} {ok} {rig.Calls(Save).Length}");
        });
}
