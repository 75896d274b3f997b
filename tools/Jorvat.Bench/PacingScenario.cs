using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Scores;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Server;
using Jorvat.Server.Players;
using Jorvat.Server.Scores;

namespace Jorvat.Bench;

/// <summary>A newcomer's first hour against bots: what each battle pays, when purchases come within reach, and his place in the week.</summary>
sealed class PacingScenario
{
    /// <summary>Seconds of which a player fights a share and dawdles the rest.</summary>
    const int Bout = 60;
    const string Notice = NotificationsManager.PageName;

    static readonly TimeSpan Duration = TimeSpan.FromHours(1);
    static readonly string[] Wishes = ["Cannon", "Armor", "Reloader", "Engine", "Tracks"];

    readonly Testbed bed;
    readonly GameClient client;
    readonly double zeal;

    PacingScenario(Testbed bed, double zeal)
    {
        this.bed = bed;
        this.zeal = zeal;
        client = bed.Join(new() { Player = PlayerPreset.Newcomer });
    }

    PlayerState Player => bed.Backend.Read(1);
    OwnedVehicle Vehicle => Player.Vehicles[Player.CurrentVehicle];
    string Cue => client.Get(() => Newcomer.Cue);

    /// <summary>Fights without a rest, and aims better than a human.</summary>
    public static void Keen() => Run(zeal: 1);

    public static void Casual() => Run(zeal: 0.35);

    /// <summary>Hardly ever hits.</summary>
    public static void Weak() => Run(zeal: 0.1);

    static void Run(double zeal)
    {
        using var bed = new Testbed();
        new PacingScenario(bed, zeal).Play();
    }

    static int BestVehicleInReach() =>
        VehiclePool
            .Instance!.Items.Where(vehicle => vehicle.price.currency == ProfileInfo.PriceCurrency.Silver)
            .SkipWhile(vehicle => vehicle.id != ProfileInfo.CurrentVehicle)
            .LastOrDefault(vehicle => !vehicle.IsPurchased && !vehicle.LockCondition && Affords(PriceOf(vehicle)))
            ?.id
        ?? 0;

    static ProfileInfo.Price PriceOf(VehicleInfo vehicle) =>
        VehicleOffersController.Instance!.Offers.GetValueOrDefault(vehicle.id)?.DiscountPrice ?? vehicle.price;

    static bool AffordsModuleInView() =>
        Affords(
            ScreenReport.Named("BuyingBox").Single(box => box.IsActiveInHierarchy).GetBelow<PriceRenderer>()!.Price
        );

    static bool Affords(ProfileInfo.Price price) => price.value <= ProfileInfo.Silver;

    void Play()
    {
        client.Play("follow btnToBattle");
        var start = bed.Clock.GetUtcNow();
        Console.WriteLine(
            "battle minute kills assists deaths place income level silver gold fuel vehicle modules delivery_s quests "
                + "experience week_place replays"
        );
        for (var battle = 1; bed.Clock.GetUtcNow() - start < Duration; battle++)
        {
            Fight(battle % 2 == 0 ? GameData.GameMode.Deathmatch : GameData.GameMode.Team);
            var fuel = Player.Fuel;
            ReachMainMenu();
            BuyVehicle();
            BuyModule();
            Report(battle, bed.Clock.GetUtcNow() - start, fuel);
        }
    }

    void Fight(GameData.GameMode mode)
    {
        client.Play(Cue == Newcomer.Free ? $"battle {(int)GameManager.MapId.random_map} {mode}" : "follow Battle");
        while (Cue == Newcomer.Battle)
        {
            client.Play($"fight {(int)(Bout * zeal)}");
            for (var rest = Bout * (1 - zeal); rest > 0 && Cue == Newcomer.Battle; rest--)
                bed.Pass(1);
        }
    }

    /// <summary>Collects the awards and obeys the tutor, but follows no notice to another page.</summary>
    void ReachMainMenu()
    {
        do
        {
            client.Play($"follow {Newcomer.Free}|btnToBattle|{Notice} wait 2");
            if (Cue == Notice)
                client.Play($"click {client.Get(() => ScreenReport.Pressables()[0].SceneObject.Name)} wait 2");
        } while (Cue is not (Newcomer.Free or "btnToBattle"));
    }

    void BuyVehicle()
    {
        if (Cue != Newcomer.Free || client.Get(BestVehicleInReach) is not (> 0 and var id))
            return;
        client.Play($"click btnShopWindow wait 1 scroll btnVehicle_{id} wait 1 click btnVehicle_{id} wait 1");
        client.Play("click btnBuy until shown btnInstall click btnInstall wait 1 click btnBack");
        ReachMainMenu();
    }

    /// <summary>One a visit, the one that lags most.</summary>
    void BuyModule()
    {
        if (Cue != Newcomer.Free || Vehicle.AwaitedModule != ModuleKind.None)
            return;
        var module = Wishes.MinBy(name => Vehicle.ModuleLevels[Enum.Parse<ModuleKind>(name)]);
        client.Play($"click btnArmory wait 1 click btn{module} wait 1");
        client.Play(client.Get(AffordsModuleInView) ? "click btnBuy wait 1 click btnBack" : "click btnBack");
        ReachMainMenu();
    }

    int WeekPlaceOf(PlayerState player)
    {
        var database = bed.Backend.Database;
        var bots = bed.Backend.Tournament.Bots;
        var board = new Board(database.OpenWeek(), Board.World);
        return Excerpt
            .Around(player.Id, database, board, bots.On(board, board.Period, bed.Backend.Now))
            .Single(row => row.Standing.Id == player.Id)
            .Place;
    }

    void Report(int number, TimeSpan played, double fuel)
    {
        var player = Player;
        var battle = Player.Battle!;
        var outcome = battle.Outcome!;
        var modules = Vehicle.ModuleLevels.Values.Sum() + (Vehicle.AwaitedModule == ModuleKind.None ? 0 : 1);
        var quests = player.Today.Quests.Count(quest => quest.IsComplete);
        var delivery = Math.Max(0, Vehicle.ModuleReadyTime - client.Get(() => GameData.CurrentTimeStamp));
        var replays = client.Get(() => Newcomer.Trail.Count(cue => cue == ScoresAnimationManager.PageName));
        Console.WriteLine(
            $"{number, 6} {played.TotalMinutes, 6:0} {battle.Frags, 5} {battle.Assists, 7} {battle.Deaths, 6} {outcome.Place, 5} "
                + $"{outcome.Silver + outcome.Award.Value, 6} {player.Level, 5} {player.Silver, 6} {player.Gold, 4} "
                + $"{fuel, 4:0.0} {player.CurrentVehicle, 7} {modules, 7} {delivery, 10:0} {quests, 6} "
                + $"{player.Experience, 10} {WeekPlaceOf(player), 10} {replays, 7}"
        );
    }
}
