using System.Net;
using System.Text.Json.Nodes;
using Jorvat.Playtest;

namespace Jorvat.Tests.Server;

public sealed class PlatoonCallTests : IDisposable
{
    const string Create = "/platoons/add/platoon";
    const string Remove = "/platoons/remove";
    const string Leave = "/platoons/player/leave";
    const string Kick = "/platoons/player/kick";
    const string Add = "/platoons/player/add";
    const string Accept = "/platoons/player/accept/invite";

    readonly BackendRig rig = new();
    readonly WireClient captain;
    readonly WireClient mate;
    readonly WireClient stranger;
    readonly int squad;

    public PlatoonCallTests()
    {
        (captain, mate, stranger) = (rig.Client, Newcomer(rig), Newcomer(rig));
        squad = (int)captain.Call(Create)["profileChanges"]!["Platoons"]![0]!["id"]!;
        Enlist(mate);
    }

    public void Dispose() => rig.Dispose();

    [Fact]
    public void Members_hear_of_their_squad_and_guests_of_their_invitation_and_others_of_nothing()
    {
        Assert.Equal([captain.Id, mate.Id], MembersSeenBy(mate));
        Assert.Null(News(stranger));

        captain.Call(Add, ("playerId", stranger.Id));
        var news = News(stranger)!;
        var invitation = Assert.Single(news["PlayerPlatoonData"]!["platoonsInfo"]!.AsArray())!;
        Assert.Empty(news["Platoons"]!.AsArray());
        Assert.Equal(
            (squad, captain.Id, rig.Player.NickName),
            ((int)invitation["platoonId"]!, (int)invitation["playerId"]!, (string?)invitation["playerNickname"])
        );
        Assert.True((long)News(stranger)!["PlatoonsRevision"]! > (long)news["PlatoonsRevision"]!);

        stranger.Call("/platoons/player/reject/invite", ("platoonIds", $"[{squad}]"));
        Assert.Null(News(stranger));
    }

    [Fact]
    public void Only_the_owner_commands_and_only_a_guest_joins()
    {
        JsonNode[] answers =
        [
            mate.Call(Kick, ("playerId", captain.Id)),
            mate.Call(Add, ("playerId", stranger.Id)),
            mate.Call(Remove),
            stranger.Call(Kick, ("playerId", mate.Id)),
            stranger.Call(Accept, ("platoonId", squad)),
            captain.Call(Add, ("playerId", 999)),
            captain.Call(Add, ("playerId", mate.Id)),
        ];
        stranger.Call(Leave, ("platoonId", squad));
        stranger.Call(Remove);

        Assert.All(answers, answer => Assert.False(Succeeded(answer)));
        Assert.Equal([captain.Id, mate.Id], MembersSeenBy(captain));
    }

    [Fact]
    public void The_last_place_goes_to_whoever_accepts_first_and_the_invitations_close_until_somebody_leaves()
    {
        var late = Newcomer(rig);
        captain.Call(Add, ("playerId", late.Id));
        int Invitations() => News(late)!["PlayerPlatoonData"]!["platoonsInfo"]!.AsArray().Count;
        Assert.Equal(1, Invitations());
        Enlist(stranger);

        Assert.False(Succeeded(late.Call(Accept, ("platoonId", squad))));
        Assert.Equal([captain.Id, mate.Id, stranger.Id], MembersSeenBy(captain));
        Assert.Equal(0, Invitations());
        stranger.Call(Leave, ("platoonId", squad));
        Assert.Equal(1, Invitations());
    }

    [Fact]
    public void A_guest_of_many_captains_hears_only_of_the_newest_of_those_who_share_an_address()
    {
        using var elsewhere = new HttpClient(rig.Backend.CreateHandler(IPAddress.Parse("192.0.2.1")));
        elsewhere.BaseAddress = rig.Http.BaseAddress;
        var friend = new WireClient(elsewhere);
        friend.LoadOptions();
        var captains = Enumerable.Range(0, 12).Select(_ => Newcomer(rig)).Prepend(friend).ToList();
        foreach (var other in captains)
        {
            other.Call(Create);
            other.Call(Add, ("playerId", stranger.Id));
        }

        var seen = News(stranger)!["PlayerPlatoonData"]!["platoonsInfo"]!.AsArray();
        Assert.Equal(
            [friend.Id, .. captains[4..].Select(other => other.Id)],
            seen.Select(invitation => (int)invitation!["playerId"]!)
        );
    }

    [Fact]
    public void Repeats_are_harmless_and_only_members_enter_the_room()
    {
        Assert.True(Succeeded(mate.Call(Accept, ("platoonId", squad))));
        Assert.Equal([true, true, false], new[] { captain, mate, stranger }.Select(MayEnter));
        Assert.False(rig.Backend.MayEnterRoom($"{mate.Id}", $"squad_{squad + 1}"));
        Assert.True(rig.Backend.MayEnterRoom($"{stranger.Id}", "room-1"));

        for (var time = 0; time < 2; time++)
        {
            Assert.True(Succeeded(captain.Call(Kick, ("playerId", mate.Id))));
            Assert.False(MayEnter(mate));
            Assert.Empty(mate.Call(Leave, ("platoonId", squad))["profileChanges"]!["Platoons"]!.AsArray());
        }
        for (var time = 0; time < 2; time++)
            Assert.Empty(captain.Call(Remove)["profileChanges"]!["Platoons"]!.AsArray());
        Assert.False(MayEnter(captain));
    }

    [Fact]
    public void Invitations_and_the_squads_of_vanished_captains_run_out()
    {
        captain.Call(Add, ("playerId", stranger.Id));
        rig.Wait(299);
        Assert.NotNull(News(stranger));
        rig.Wait(2);
        Assert.False(Succeeded(stranger.Call(Accept, ("platoonId", squad))));

        rig.Wait(1400);
        Assert.NotNull(News(mate));
        rig.Wait(100);
        Assert.Null(News(mate));
        Assert.False(MayEnter(mate));
    }

    [Fact]
    public void A_host_can_ask_a_price_and_keep_squads_among_friends()
    {
        using var strict = new BackendRig(editTuning: tuning =>
        {
            var rules = tuning["options"]!["Platoons"]!;
            rules["isOnlyFriends"] = true;
            rules["price"]!["value"] = 70;
        });

        Assert.Equal((-70, 0), strict.Gain(Create));
        Assert.Equal((0, 0), strict.Gain(() => strict.Call(Create)));
        Assert.False(Succeeded(strict.Client.Call(Add, ("playerId", Newcomer(strict).Id))));
    }

    [Fact]
    public void A_player_below_the_level_neither_founds_nor_is_invited()
    {
        rig.Backend.Edit(stranger.Id, player => player.Experience = 0);

        Assert.False(Succeeded(stranger.Call(Create)));
        Assert.False(Succeeded(captain.Call(Add, ("playerId", stranger.Id))));
    }

    static WireClient Newcomer(BackendRig rig)
    {
        var client = new WireClient(rig.Http);
        client.LoadOptions();
        return client;
    }

    static bool Succeeded(JsonNode answer) => (int)answer["status"]! == 1;

    static JsonNode? News(WireClient client) => client.Save(new { })["profileChanges"];

    static IEnumerable<int> MembersSeenBy(WireClient client)
    {
        var platoon = News(client)!["Platoons"]![0]!;
        return platoon["data"]!["players"]!.AsArray().Prepend(platoon["player"]).Select(member => (int)member!["id"]!);
    }

    bool MayEnter(WireClient client) => rig.Backend.MayEnterRoom($"{client.Id}", $"squad_{squad}");

    void Enlist(WireClient guest)
    {
        Assert.True(Succeeded(captain.Call(Add, ("playerId", guest.Id))));
        Assert.True(Succeeded(guest.Call(Accept, ("platoonId", squad))));
    }
}
