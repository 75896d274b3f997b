using Jorvat.Game.Backend;
using Jorvat.Game.Battle;

namespace Jorvat.Game.Data;

// One save is under way at a time; all that are asked for meanwhile become one follow-up.
public static partial class ProfileInfo
{
    static readonly List<Action<Response, bool>> awaitedSaveCallbacks = [];

    /// <summary>Sent with each save and never taken from it.</summary>
    static readonly string[] BackendsKeys = ["Gold", "Silver", "Fuel", "MaxFuel", "DoubleExpTanks"];

    static bool isSaveToServerActive;
    static bool isSaveToServerRequired;
    static bool hasLastSaveFailed;
    static string unknownSetting = "";

    /// <summary>Game time stamp of the stored profile that the working copy descends from; 0 asks for the stored one.</summary>
    public static long lastProfileSaveTimestamp;

    /// <summary>A call was lost, so either side may lack a change. The next save that arrives mends both.</summary>
    public static bool IsOutOfStep { get; set; }

    /// <summary>Saves if the profile is out of step and nothing stands in the way.</summary>
    public static void CatchUp(Action<Response, bool> finishCallback)
    {
        if (IsOutOfStep && !isSaveToServerActive && !GameData.InBattle)
            SaveToServer(finishCallback);
    }

    /// <exception cref="InvalidOperationException">In battle. The save then follows the next one.</exception>
    public static void SaveToServer(Action<Response, bool>? finishCallback = null)
    {
        if (!isSaveToServerActive && !GameData.InBattle)
        {
            StartSave(finishCallback);
            return;
        }
        isSaveToServerRequired = true;
        if (finishCallback != null)
            awaitedSaveCallbacks.Add(finishCallback);
        if (GameData.InBattle)
            throw new InvalidOperationException("Blocked player/save. (Don't call in battle)");
    }

    public static string PrepareForSave() =>
        new Dictionary<string, object?>
        {
            ["Gold"] = Gold,
            ["Silver"] = Silver,
            ["Fuel"] = fuel,
            ["MaxFuel"] = maxFuel,
            ["DoubleExpTanks"] = doubleExpVehicles,
            ["CompletedTutorials"] = TutorialSteps.ToDictionary(
                step => step.ToString(),
                step => accomplishedTutorials[step]
            ),
            ["InitialAcceleration"] = new Dictionary<string, object?>
            {
                ["x"] = initialAcceleration.X,
                ["y"] = initialAcceleration.Y,
                ["z"] = initialAcceleration.Z,
            },
            ["OverallBattleStatisticsJson"] = BattleStatisticsManager.OverallBattleStats.ToJsonString(),
            ["LaunchesCount"] = launchesCount,
            ["TutorialIndex"] = TutorialIndex,
            ["Achievements"] = savedAchievements,
            ["Invert"] = isInvert,
            ["SliderControl"] = isSliderControl,
            ["FireOnDoubleTap"] = isFireOnDoubleTap,
            ["HideMyFlag"] = isHideMyFlag,
            ["PushForDailyBonus"] = isPushForDailyBonus,
            ["PushForUpgrade"] = isPushForUpgrade,
            ["PushForFuel"] = isPushForFuel,
            ["VoiceDisabled"] = isVoiceDisabled,
            ["CamToTankDistanceCheckbox"] = camToTankDistanceCheckbox,
            ["AvatarOption"] = AvatarOption,
            ["ControlOption"] = ControlOption,
            ["LanguageIndex"] = languageIndex,
            ["GameMode"] = (int)GameData.Mode,
            ["LastMapId"] = lastMapId,
            ["LastSessionVipStatus"] = IsPlayerVip,
            ["DidOfferWallEngagementSend"] = didOfferWallEngagementSend,
        }.ToJsonString();

    static void StartSave(Action<Response, bool>? finishCallback)
    {
        var document = PrepareForSave();
        var timestamp = (long)GameData.CurrentTimeStamp;
        var request = Manager.Instance.CreateRequest("/player/save");
        request.Form.Add("data", document).Add("timestamp", timestamp).Add("lastTimestamp", lastProfileSaveTimestamp);
        var reloads = IsOutOfStep;
        if (reloads)
            request.Form.Add("reload", 1);
        isSaveToServerActive = true;
        IsOutOfStep = false;
        Manager.StartAsyncRequest(request, Settle, Settle);

        void Settle(Response response)
        {
            var isSuccess = false;
            // Whatever a caller's callback throws, saving must not stay blocked for the rest of the run.
            try
            {
                isSuccess = TakeSaveAnswer(response, document, timestamp);
                if (!isSuccess && !hasLastSaveFailed && response.IsOwn)
                    ReportFailedSave(document, response);
                hasLastSaveFailed = !isSuccess;
                // A day may begin here before it does on the backend.
                IsOutOfStep |= isSuccess ? GameData.CorrectedCurrentTimeStamp >= nextDayServerTime : reloads;
                finishCallback?.Invoke(response, isSuccess);
            }
            finally
            {
                SaveFinished(response, isSuccess);
            }
        }
    }

    static bool TakeSaveAnswer(Response response, string sentDocument, long sentTimestamp)
    {
        if (response.HaveErrors)
        {
            Log.Warning($"Save profile data fail: {response.error}");
            return false;
        }
        ReportUnknownSetting(response.Prefs.ValueString("unknownSetting", ""));
        if (!response.Prefs.Contains("profile"))
        {
            lastProfileSaveTimestamp = sentTimestamp;
            return true;
        }
        Log.Info("Profile data load required");
        var profile = response.Prefs.Value("profile", null);
        if (IsOvertaken(profile))
        {
            IsOutOfStep = true;
            return true;
        }
        // At the start the copy is a blank one, in which nothing is worth keeping.
        if (lastProfileSaveTimestamp > 0)
            KeepChangesSince(sentDocument, response.Prefs.ValueObjectDict("profile/data"));
        if (!LoadProfile(profile))
            return Refuse($"Can't load profile! result: {Secrets.Mask(response.text)}");
        Log.Info("Profile data load success");
        return true;
    }

    /// <summary>Each save to a server that is older than the game comes to this, so it is said once.</summary>
    static void ReportUnknownSetting(string key)
    {
        if (key != unknownSetting)
            Log.Error($"The server does not keep the setting {key}: it is not among its SessionCalls.ClientKeys");
        unknownSetting = key;
    }

    /// <summary>What has changed while the save was under way is missing in its answer. It goes with the next one.</summary>
    static void KeepChangesSince(string sentDocument, Dictionary<string, object?> stored)
    {
        var sent = Json.ParseObject(sentDocument)!;
        foreach (var (key, value) in Json.ParseObject(PrepareForSave())!)
        {
            if (BackendsKeys.Contains(key) || value.ToJsonString() == sent[key].ToJsonString())
                continue;
            stored[key] = value;
            isSaveToServerRequired = true;
        }
    }

    static void ReportFailedSave(string document, Response response)
    {
        Dictionary<string, string> report = new()
        {
            ["clientData"] = document,
            ["response"] = Secrets.Mask(response.text),
        };
        if (response.HaveErrors)
            report["error"] = response.error;
        Manager.ReportStats("profile", "savingFailed", report);
    }

    static void SaveFinished(Response response, bool isSuccess)
    {
        isSaveToServerActive = false;
        if (isSaveToServerRequired)
        {
            // When a battle has begun meanwhile, the follow-up waits for the first save after it.
            isSaveToServerRequired = GameData.InBattle;
            if (!GameData.InBattle)
                StartSave(null);
            return;
        }
        // A callback may ask for the next save.
        var callbacks = awaitedSaveCallbacks.ToArray();
        awaitedSaveCallbacks.Clear();
        foreach (var callback in callbacks)
            callback(response, isSuccess);
    }
}
