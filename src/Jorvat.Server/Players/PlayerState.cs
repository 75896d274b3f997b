using System.Text.Json.Serialization;
using Jorvat.Server.Battles;
using Jorvat.Server.Scores;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>All that the server knows of a player. It is stored as one JSON text, so a new member needs a default.</summary>
public sealed class PlayerState
{
    public const string UnknownCountry = "unknown";

    /// <summary>A region or city of this name gets no chat room and no leaderboard.</summary>
    public const string UnknownPlace = "UNKNOWN";

    public required int Id { get; init; }
    public required string NickName { get; set; }

    /// <summary>Unix time of the first visit.</summary>
    public long Joined { get; set; }

    /// <summary>Unix time of the last call.</summary>
    public long LastActive { get; set; }

    /// <summary>Two small letters, from the locale of the computer that he last played on.</summary>
    public string Country { get; set; } = UnknownCountry;

    // Only a host sets these three.
    public string Region { get; set; } = UnknownPlace;
    public string City { get; set; } = UnknownPlace;
    public Privilege Privilege { get; set; }

    public string Email { get; set; } = "";
    public bool NickEntered { get; set; }
    public bool NickRejected { get; set; }
    public bool AcceptedAgreement { get; set; }
    public bool IsBanned { get; set; }
    public bool IsGameRated { get; set; }
    public bool RatedForBonus { get; set; }
    public Dictionary<string, GameOfferState> GameOffers { get; init; } = [];

    /// <summary>How he came to the game, as his first computer told it.</summary>
    public string Conversion { get; set; } = "";

    public int Gold { get; set; }
    public int Silver { get; set; }
    public int Experience { get; set; }
    public int LastLevelUpAward { get; set; } = 1;

    /// <summary>The cans in the tank at <see cref="FuelledAt"/>, in seconds since 1971.</summary>
    public double Fuel { get; set; }
    public double FuelledAt { get; set; }

    /// <summary>Unix time.</summary>
    public long VipUntil { get; set; }

    public int CurrentVehicle { get; set; }
    public Dictionary<int, OwnedVehicle> Vehicles { get; init; } = [];

    /// <summary>Units in stock, by consumable id.</summary>
    public Dictionary<int, int> Consumables { get; init; } = [];

    public PlayerDay Today { get; set; } = new();

    /// <summary>Days of the daily bonus cycle that are already taken.</summary>
    public int DailyBonusIndex { get; set; }
    public int DaysInARow { get; set; }

    /// <summary>The wheel's last sector, from 1, and whether its prize is still to be handed out.</summary>
    public int WheelSector { get; set; }
    public bool WheelPrizeWaits { get; set; }

    /// <summary>The experience and areas that his rows on the leaderboards were written for.</summary>
    public string RankedAs { get; set; } = "";

    /// <summary>The prizes of all earlier weeks are in his balances.</summary>
    public int PaidUntilWeek { get; set; }

    /// <summary>Paid, and waiting for the next whole profile to be shown.</summary>
    public List<Prize> UntoldPrizes { get; init; } = [];

    /// <summary>Earned since he was loaded; saving adds it to the week's score.</summary>
    internal int UnrankedExperience { get; set; }

    /// <summary>Unix time of the last delivery from the cash desk.</summary>
    public long LastPurchase { get; set; }

    /// <summary>What he could spend at the cash desk on a game day, which was his last one there.</summary>
    public decimal PlayMoney { get; set; }
    public int PlayMoneyDay { get; set; }
    public HashSet<string> BoughtStarterKits { get; init; } = [];
    public int GoldKitDaysLeft { get; set; }
    public int GoldKitWaiting { get; set; }
    public HashSet<int> AnsweredNotifications { get; init; } = [];

    /// <summary>He has linked a social network, and has had the reward for that.</summary>
    public bool IsSocialActivated { get; set; }
    public HashSet<string> SocialActivity { get; init; } = [];
    public bool SocialBonusTaken { get; set; }

    /// <summary>The running battle, or the last one.</summary>
    public BattleRecord? Battle { get; set; }

    /// <summary>An earlier one that another battle has overtaken. Another computer may still be playing it.</summary>
    public BattleRecord? OvertakenBattle { get; set; }
    public bool TutorialPaid { get; set; }
    public Allowance Allowance { get; init; } = new();

    /// <summary>What the client owns and the server only keeps: settings, tutorial steps and statistics.</summary>
    [JsonConverter(typeof(ClientDataConverter))]
    public JsonObject ClientData { get; init; } = [];

    /// <summary>The client's stamp of its last accepted save.</summary>
    public long SavedAt { get; set; }

    /// <summary>The time stamp that the last save built on.</summary>
    public long SavedFrom { get; set; }

    /// <summary>The digest of the session that made the last save.</summary>
    public string SavedBy { get; set; } = "";

    /// <summary>The last things that he asked for under a name of their own, the newest last.</summary>
    public List<string> Errands { get; init; } = [];

    /// <summary>Something changed that only a whole profile carries, so the next save is answered with one.</summary>
    public bool ClientCopyIsStale { get; set; }

    /// <summary>
    /// The revision of the last answer that told of a change. A game that knows none as new lacks something: the answer went
    /// to one that was closed meanwhile, or to another computer.
    /// </summary>
    public long LastChange { get; set; }

    public int Level => Math.Clamp((int)((Math.Log((Experience + 500.0) / 1000) / Math.Log(2) + 1) * 2), 1, 50);

    /// <summary>Adds a vehicle, unless it is already there, and returns it.</summary>
    public OwnedVehicle GiveVehicle(int id)
    {
        if (Vehicles.TryAdd(id, new OwnedVehicle { TankId = id }))
            Today.DoubleExperience.Add(id);
        return Vehicles[id];
    }

    internal OwnedVehicle Vehicle(int id) =>
        Vehicles.GetValueOrDefault(id) ?? throw new Refusal(ErrorCode.VehicleNotOwned);

    internal bool IsVip(Moment now) => now.Unix < VipUntil;

    internal void AddVip(long seconds, Moment now) =>
        VipUntil = Math.Min(Math.Max(VipUntil, now.Unix) + seconds, int.MaxValue);

    internal int MaxFuel(Moment now) => IsVip(now) || Vehicles.ContainsKey(Catalogue.ExtraFuelVehicle) ? 12 : 10;

    internal void AddFuel(double cans, Moment now) => Fuel = Math.Clamp(Fuel + cans, 0, MaxFuel(now));

    internal void FillTank(Moment now) => Fuel = MaxFuel(now);

    internal void AddExperience(int points)
    {
        var before = Experience;
        Experience = Add(before, points);
        UnrankedExperience += Experience - before;
    }

    internal void AddConsumable(int id, int units) => Consumables[id] = Add(Consumables.GetValueOrDefault(id), units);

    internal void Earn(Money money)
    {
        if (money.Currency == Currency.Gold)
            Gold = Add(Gold, money.Value);
        else
            Silver = Add(Silver, money.Value);
    }

    internal void Pay(Money price)
    {
        Refusal.Unless(price.Value <= (price.Currency == Currency.Gold ? Gold : Silver), ErrorCode.NotEnoughMoney);
        Earn(price with { Value = -price.Value });
    }

    /// <summary>Stays well inside the client's 32-bit numbers, and never goes below nothing.</summary>
    static int Add(int held, int amount) => (int)Math.Clamp((long)held + amount, 0, 2_000_000_000);
}
