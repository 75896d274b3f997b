/*
 * Builds a PlayerState with starting money, one vehicle, a full tank and open tutorials. Create
 * fills the plain fields first, then runs the steps that work on a finished object, and hands a
 * veteran to MakeVeteran last. IsNameOfAnother guards the generated names, which consist of
 * FirstName and the player's id.
 */
using System.Globalization;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Players;

/// <summary>Makes new players.</summary>
static class PlayerFactory
{
    /// <summary>
    /// IsNameOfAnother relies on it too: "tanker12" belongs to player 12 in any case of letters,
    /// but "Tanker 12" to nobody, since only digits may follow.
    /// </summary>
    const string FirstName = "Tanker";
    const int StartSilver = 5000;
    const int VeteranExperience = 600_000;
    const int VeteranBattles = 200;
    const decimal VeteranPlayMoney = 1000;

    static readonly string[] TutorialSteps =
    [
        "battleTutorial",
        "enterName",
        "goToBattle",
        "vehicleUpgrade",
        "buyCamouflage",
        "buyVehicle",
    ];

    public static PlayerState Create(int id, PlayerPreset preset, GameTuning tuning, Moment now, Random random)
    {
        // First throws when no map is marked TutorMap, so without one no player can be made.
        var player = new PlayerState
        {
            Id = id,
            NickName = $"{FirstName}{id}",
            Joined = now.Unix,
            SavedAt = (long)now.Stamp,
            Silver = StartSilver,
            PlayMoney = tuning.Store.FirstPlayMoney,
            PlayMoneyDay = now.Day - 1,
            CurrentVehicle = Catalogue.StarterVehicle,
            Allowance = Allowance.OfNewPlayer(now),
            ClientData =
            {
                ["LaunchesCount"] = 0,
                ["LastMapId"] = tuning.Options.Maps.First(map => map.TutorMap).MapId,
                ["CompletedTutorials"] = Tutorials(done: false),
            },
        };
        player.GiveVehicle(Catalogue.StarterVehicle);
        // Comes after the vehicle, because MaxFuel depends on the vehicles owned.
        player.FillTank(now);
        Upkeep.CatchUp(player, tuning, now, random);
        // Runs after the upkeep, so that the veteran's values are the ones that stay.
        if (preset == PlayerPreset.Veteran)
            MakeVeteran(player, tuning);
        return player;
    }

    /// <summary>Whether it is the name with which another player has begun, or will.</summary>
    public static bool IsNameOfAnother(string name, int id) =>
        name.StartsWith(FirstName, StringComparison.OrdinalIgnoreCase)
        && int.TryParse(name.AsSpan(FirstName.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var owner)
        && owner != id;

    static void MakeVeteran(PlayerState player, GameTuning tuning)
    {
        (player.Silver, player.Gold, player.Experience) = (1_000_000, 5000, VeteranExperience);
        player.PlayMoney = VeteranPlayMoney;
        // A ration without an entry counts as whole, so he begins with the full quarter of an hour
        // instead of a newcomer's two minutes.
        player.Allowance.FullAt.Clear();
        // Level is computed from Experience, which must be set before: 600,000 gives level 20.
        player.LastLevelUpAward = player.Level;
        player.NickEntered = player.AcceptedAgreement = player.IsGameRated = player.TutorialPaid = true;
        player.Today.BonusTaken = true;
        player.DailyBonusIndex = 1;
        player.AnsweredNotifications.UnionWith(tuning.Notifications.Select(notification => notification.Id));
        player.ClientData["LaunchesCount"] = 1;
        player.ClientData["CompletedTutorials"] = Tutorials(done: true);
        // Stored as a text that contains JSON, not as a nested object.
        player.ClientData["OverallBattleStatisticsJson"] =
            $$"""{"BattlesCount":{{VeteranBattles}},"MaxKillsInARow":0}""";
    }

    /// <summary>
    /// Makes a new object each time, as a JSON node can have only one parent.
    /// </summary>
    static JsonObject Tutorials(bool done) =>
        new(TutorialSteps.Select(step => KeyValuePair.Create(step, (JsonNode?)done)));
}
