using System.Net;
using System.Text.Json;
using System.Text.Json.Nodes;
using Jorvat.Engine.Hosting;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Battles;
using Jorvat.Server.Chat;
using Jorvat.Server.Friends;
using Jorvat.Server.Players;
using Jorvat.Server.Practice;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Bench.Dearest;

/// <summary>
/// A server with 100,000 players, among them one who has as much of everything as the game lets anybody have, and as
/// others can press upon him.
/// </summary>
sealed class CrowdedServer : IDisposable
{
    public const string OfferedGame = "game";

    const int Players = 100_000;
    const int Namesakes = 2000;
    const int Friends = 500;
    const int Askers = 10_000;
    const int Captains = 1000;
    const int Applicants = 1000;
    const int MessagesInRoom = 500;

    readonly ScratchFolder folder = new();
    readonly ManualClock clock = new(new DateTimeOffset(2030, 3, 6, 12, 0, 0, TimeSpan.Zero));
    readonly JorvatServer server;
    readonly HttpClient direct;
    readonly string richest;

    public CrowdedServer()
    {
        server = JorvatServer.Start(
            new()
            {
                DataFolder = folder.Path,
                Clock = clock,
                PracticeNetworks = true,
                EditTuning = OfferGame,
                Log = line => LastLogged = line,
            }
        );
        direct = new(Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        Database.Transact(() => Population.Store(Backend, Players, new Random(1), beginners: 0.5));
        richest = Database.Transact(MakeRichest);
        Richest = Enter(RichestId);
        Ordinary = Enter(Players / 2);
        Beginner = Enter(Database.Transact(NewestBeginner));
        Database.Transact(Crowd);
    }

    public GameBackend Backend => server.Backend;
    public Database Database => Backend.Database;
    public string LastLogged { get; private set; } = "";
    public Uri Address => server.Address;

    /// <summary>Makes calls without a network in between.</summary>
    public WireClient Richest { get; }
    public WireClient Ordinary { get; }

    /// <summary>Stands behind all the others who have only finished their first battle.</summary>
    public WireClient Beginner { get; }

    public int RichestId => Players + 1;
    public int Friend => 1;
    public int Blocked => Friends + 1;

    /// <summary>A player who has only asked, and whom nothing else binds to the richest.</summary>
    public int Stranger => Friends + 1000;
    public int OwnClan { get; private set; }
    public string PracticeUid { get; private set; } = "";

    /// <summary>Undoes what calls have changed of the richest player himself. Many newer sessions have ended his.</summary>
    public void Restore() =>
        Database.Transact(() =>
        {
            Database.SavePlayer(JsonSerializer.Deserialize<PlayerState>(richest, WireJson.Options)!);
            Richest.Token = Database.OpenSession(RichestId, Backend.Now);
        });

    public void Wait(int seconds) => clock.Advance(TimeSpan.FromSeconds(seconds));

    public void Dispose()
    {
        direct.Dispose();
        server.Dispose();
        folder.Dispose();
    }

    static void OfferGame(JsonObject tuning) =>
        tuning["options"]!["KorvixOffer"] = new JsonObject
        {
            ["games"] = new JsonObject
            {
                [OfferedGame] = JsonNode.Parse("""{"enabled":true,"price":{"currency":"Silver","value":1}}"""),
            },
        };

    public WireClient Enter(int player) =>
        Database.Transact(() =>
            new WireClient(direct)
            {
                Device = Database.AddDevice(player),
                Token = Database.OpenSession(player, Backend.Now),
            }
        );

    int NewestBeginner()
    {
        var id = Players;
        while (Database.FindFacts(id)!.Experience > Backend.Tuning.Battles.Pay.ExperienceForFinishing)
            id--;
        return id;
    }

    string MakeRichest()
    {
        var player = PlayerFactory.Create(RichestId, PlayerPreset.Veteran, Backend.Tuning, Backend.Now, new Random(1));
        player.Privilege = Privilege.Moderator;
        player.Country = "ru";
        player.Region = "Yorkshire";
        player.City = "York";
        player.Joined = 0;
        player.SavedAt = 1;
        player.Conversion = new('é', 1000);
        player.Gold = player.Silver = 1_000_000_000;
        player.ClientData["AvatarOption"] = new string('x', 8000);
        player.ClientData["ControlOption"] = new string('x', 8000);
        player.ClientData["SliderControl"] = new string('x', 6000);
        foreach (var tank in Backend.Tuning.Catalogue.Tanks)
        {
            var vehicle = player.GiveVehicle(tank.Id);
            foreach (var paint in Backend.Tuning.Catalogue.Patterns)
                vehicle.Lend(PaintKind.Camouflage, paint.Id, 1_000_000, Backend.Now);
            foreach (var paint in Backend.Tuning.Catalogue.Decals)
                vehicle.Lend(PaintKind.Decal, paint.Id, 1_000_000, Backend.Now);
        }
        player.Battle = new BattleRecord
        {
            Id = 1,
            Started = Backend.Now.Unix,
            AppliedEvents = [.. Enumerable.Range(int.MaxValue - 1999, 1999)],
            VehicleId = 1,
        };
        Database.SavePlayer(player);
        return JsonSerializer.Serialize(player, WireJson.Options);
    }

    void Crowd()
    {
        foreach (var number in Enumerable.Range(2, Namesakes))
            Rename(Players - number, $"Tanker {number}");
        Rename(Players, "Tanker");
        foreach (var other in Enumerable.Range(1, Friends))
        {
            Database.SetStatus(RichestId, other, FriendStatus.Accepted, Backend.Now);
            Database.SetStatus(other, RichestId, FriendStatus.Accepted, Backend.Now);
            Database.SetStatus(RichestId, Friends + other, FriendStatus.Blocked, Backend.Now);
            Database.AddMessage(RoomKeys.Pair(RichestId, other), other, Backend.Now, "Hello there.", MessagesInRoom);
        }
        foreach (var asker in Enumerable.Range(Friends + 1000, Askers))
            Database.SetStatus(asker, RichestId, FriendStatus.Pending, Backend.Now);
        OwnClan = Database.AddClan("Richest", "", "ClanEmblem1");
        Database.AddMember(OwnClan, RichestId);
        foreach (var applicant in Enumerable.Range(1, Applicants).Select(number => Players - 5 * number))
            Database.AddClanRequest(OwnClan, applicant, Backend.Now);
        FillRooms();
        PracticeUid = $"{Database.IssuePracticeUser(Network.Vk, RichestId).Uid}";
        InviteEverywhere();
    }

    void Rename(int id, string name)
    {
        var player = Database.LoadPlayer(id);
        player.NickName = name;
        Database.SavePlayer(player);
    }

    /// <summary>All in the public room is from players on the blacklist, and so is looked at in vain.</summary>
    void FillRooms()
    {
        string[] rooms =
        [
            RoomKeys.Region("Yorkshire"),
            RoomKeys.City("Yorkshire", "York"),
            RoomKeys.Clan(OwnClan),
            RoomKeys.Pair(RichestId, Friend),
        ];
        foreach (var number in Enumerable.Range(1, MessagesInRoom))
        {
            Database.AddMessage(RoomKeys.Everyone, Friends + number, Backend.Now, new('x', 123), int.MaxValue);
            foreach (var room in rooms)
                Database.AddMessage(room, 40_000 + number, Backend.Now, new('x', 123), int.MaxValue);
        }
        // One player's talk with all his friends.
        foreach (var number in Enumerable.Range(1, 20_000))
            Database.AddMessage($"pair {Blocked} {number % 100}", Blocked, Backend.Now, "Hello there.", int.MaxValue);
    }

    /// <summary>Each captain has as many guests as he may, and the richest player is one of them.</summary>
    public void InviteEverywhere()
    {
        foreach (var captain in Enumerable.Range(60_000, Captains))
        {
            Backend.Platoons.Found(new(captain, "Captain"));
            var platoon = Backend.Platoons.OwnedBy(captain)!;
            foreach (var guest in Enumerable.Range(captain + Captains, 19).Append(RichestId))
                Backend.Platoons.Invite(guest, platoon, IPAddress.Loopback);
        }
    }
}
