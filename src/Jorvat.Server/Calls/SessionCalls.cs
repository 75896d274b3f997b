using Jorvat.Server.Battles;
using Jorvat.Server.Economy;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The calls that start a run of the game and keep its settings.</summary>
static class SessionCalls
{
    const int MaxSavedValue = 8 * 1024;

    /// <summary>Every call reads and writes the whole player, so his settings together are kept small too.</summary>
    const int MaxSavedData = 24 * 1024;
    const int MaxLoggedField = 300;
    const int ReportsPerMinute = 60;
    const int ReportsPerMinuteOfHome = 20;

    /// <summary>The settings that are taken from a save and come back with the profile.</summary>
    static readonly string[] ClientKeys =
    [
        "CompletedTutorials",
        "InitialAcceleration",
        "OverallBattleStatisticsJson",
        "LaunchesCount",
        "Achievements",
        "Invert",
        "SliderControl",
        "FireOnDoubleTap",
        "HideMyFlag",
        "PushForDailyBonus",
        "PushForUpgrade",
        "PushForFuel",
        "VoiceDisabled",
        "CamToTankDistanceCheckbox",
        "AvatarOption",
        "ControlOption",
        "LanguageIndex",
        "GameMode",
        "LastMapId",
        "LastSessionVipStatus",
        "DidOfferWallEngagementSend",
    ];

    /// <summary>What a save tells besides, and is never believed.</summary>
    static readonly string[] BackendsKeys = ["Gold", "Silver", "Fuel", "MaxFuel", "DoubleExpTanks", "TutorialIndex"];

    static readonly string[] LoggedFields = ["location", "action", "error", "Message"];

    public static void LoadOptions(Call call)
    {
        call.ActAs(
            call.Database.FindDevice(call.Form["device"]) is { } id ? call.Database.LoadPlayer(id) : Recruit(call)
        );
        BattleSettlement.CloseAbandoned(call);
        call.Player.Country = call.Country ?? PlayerState.UnknownCountry;

        call.Answer["version"] = call.Tuning.Options.Version.NoticeFor(call.Form["version"]);
        call.Answer["location"] = new { country_code = call.Player.Country };
        call.Answer["playerId"] = call.Player.Id;
        call.Answer["playerPrivilege"] = (int)call.Player.Privilege;
        call.Answer["token"] = call.Database.OpenSession(call.Player.Id, call.Now);
        call.Platoons.Welcome(call.Player.Id);
        var options = new Dictionary<string, object>(call.Tuning.ClientOptions)
        {
            ["DiscountOfferItems"] = call.Offers.Announce(),
            ["TournamentAwards"] = ScoreCalls.AwardOptions(call),
        };
        AdvertBreak.ApplyTo(options, call.Player, call.Now);
        call.Answer["options"] = options;
    }

    /// <summary>Takes a save that builds on the stored one. Any other is answered with the stored profile.</summary>
    public static void Save(Call call)
    {
        var player = call.Player;
        var origin = call.Form.Number<long>("lastTimestamp");
        var session = Database.SessionDigest(call.Form["token"]);
        var isCurrent = origin == player.SavedAt;

        // A client that missed the answer to its last save still builds on the one before.
        if (isCurrent || (origin > 0 && origin == player.SavedFrom && session == player.SavedBy))
        {
            player.SavedAt = call.Form.Number<long>("timestamp");
            player.SavedFrom = origin;
            player.SavedBy = session;
            Refusal.Unless(player.SavedAt > 0);
            Keep(call.Form.Json<Dictionary<string, JsonElement>>("data"), call);
        }
        SocialCalls.Link(call);
        if (!isCurrent || player.ClientCopyIsStale || call.Form["reload"] == "1")
            call.ReportWholeProfile();
    }

    /// <summary>Logs a client's report, without the fields that quote whole requests and answers. Nobody can fill the log with them.</summary>
    public static void Log(Call call)
    {
        if (
            !call.HomeAllowance.TryTake(Ration.Reports, ReportsPerMinuteOfHome, call.Now)
            || !call.Backend.ClientReports.TryTake(Ration.Reports, ReportsPerMinute, call.Now)
        )
            return;
        var fields = LoggedFields
            .Select(name =>
                string.Concat(call.Form[name].Take(MaxLoggedField).Where(letter => !char.IsControl(letter)))
            )
            .Where(text => text != "");
        call.Backend.Settings.Log("Client report: " + string.Join(" | ", fields));
    }

    static PlayerState Recruit(Call call)
    {
        var player = PlayerFactory.Create(
            call.Database.NextPlayerId(),
            call.Backend.NewPlayers,
            call.Tuning,
            call.Now,
            call.Random
        );

        // An unknown id may be the only way back to a player in another database: the server may have been started on
        // the wrong folder, or await a restore. A new id would overwrite it.
        if (Secrets.IsWellFormed(call.Form["device"]))
            call.Database.AddDevice(player.Id, call.Form["device"]);
        else
            call.Answer["device"] = call.Database.AddDevice(player.Id);
        return player;
    }

    /// <summary>A newer game may have settings that this server does not know. It is told so, and the others are kept.</summary>
    static void Keep(Dictionary<string, JsonElement> document, Call call)
    {
        var kept = call.Player.ClientData;
        foreach (var key in ClientKeys.Where(document.ContainsKey))
            kept[key] = Storable(document[key]);
        Refusal.Unless(JsonSerializer.SerializeToUtf8Bytes(kept).Length <= MaxSavedData);
        if (document.Keys.Except(ClientKeys).Except(BackendsKeys).FirstOrDefault() is { } unknown)
            call.Answer["unknownSetting"] = unknown;
    }

    /// <summary>Refuses a value that is too large, too deep or not valid text: it would spoil the stored player.</summary>
    static JsonNode? Storable(JsonElement value)
    {
        try
        {
            var json = JsonSerializer.SerializeToUtf8Bytes(value);
            Refusal.Unless(json.Length <= MaxSavedValue);
            return JsonNode.Parse(json, documentOptions: new() { MaxDepth = 8 });
        }
        catch (JsonException)
        {
            throw new Refusal();
        }
    }
}
