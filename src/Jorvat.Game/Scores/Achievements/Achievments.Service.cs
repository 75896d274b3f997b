/*
 * Signs the player in, exchanges the score and achievements with the play service and opens its
 * screens. AuthenticateIfNeeded acts on the state of the local user and, once that user is signed
 * in, calls OnSuccessfullAuthentication, which posts the experience and loads the service's
 * achievements. ProcessLoadedAchievements copies their completion into Saved and then has the
 * unconfirmed ones reported. Show opens a screen directly for a signed-in user and otherwise goes
 * through AuthenticateIfNeeded.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Game.Scores;

// Signing in to the play service, keeping in step with it, and opening its screens.
public sealed partial class Achievments
{
    /// <summary>A run tries to sign in once.</summary>
    static bool isSecondTryToAuthenticate;

    static IGameService Service => GameServices.Active;

    /// <summary>The callback gets no answer where nobody may sign in yet, nor when this call starts the sign-in.</summary>
    public void AuthenticateIfNeeded(Action<bool>? callback)
    {
        if (App.IsDevelopmentBuild)
            DT.LogError(
                "Sign-in to the play service is disabled on development builds: they must be signed with the release key."
            );
        if (App.IsDevelopmentBuild || GameData.IsGame(Game.AmazonBuild) || !ProfileInfo.IsBattleTutorialCompleted)
            return;

        if (Service.LocalUser is not { } user)
        {
            DT.LogError("The platform has no local user. Achievements will be disabled.");
            callback?.Invoke(false);
        }
        else if (user.IsAuthenticated)
        {
            DT.Log("The user is signed in. Loading achievements.");
            // Runs on every call that finds the user signed in, so the score is posted and the
            // achievements are loaded again each time, before the callback gets its answer.
            OnSuccessfullAuthentication();
            callback?.Invoke(true);
        }
        else if (isSecondTryToAuthenticate)
        {
            DT.LogError("Cant authenticate user! Continue without gpgs!");
            callback?.Invoke(false);
        }
        else
        {
            DT.Log("The user is not signed in. Trying to sign in.");
            Service.Activate();
            // The outcome is only logged here; the exchange with the service starts on a later
            // call that finds the user authenticated.
            user.Authenticate(success => DT.Log("Authentication is {0}", success));
            // From here on, a call that finds the user still signed out answers false instead of
            // prompting again.
            isSecondTryToAuthenticate = true;
        }
    }

    public void OnSuccessfullAuthentication()
    {
        DT.Log("Achievments.OnSuccessfullAuthentication()");
        var leaderboard = GetLeaderboardId();
        Service.ReportScore(
            ProfileInfo.Experience,
            leaderboard,
            success => DT.Log("Reporting Scores to leaderboard {0}. Result: {1}", leaderboard, success)
        );
        Service.LoadAchievements(ProcessLoadedAchievements);
    }

    public void ProcessLoadedAchievements(IReadOnlyList<AchievementRecord> achievements)
    {
        foreach (var record in achievements)
        {
            // Only achievements already in Saved are updated, so one that the service knows but
            // this profile has not earned is not added. The service's word wins both ways: a saved
            // true turns false if the record is incomplete, and is then reported again below.
            if (GetAchievementIdFromStoreId(record.Id, out var id) && Saved.ContainsKey(id.ToString()))
                Saved[id.ToString()] = record.IsCompleted;
        }
        var lines = achievements.Select(record =>
            $"\n\t{record.Id} {record.PercentCompleted} {record.IsCompleted} {record.LastReported}"
        );
        DT.Log("Got {0} achievements from {1}:{2}", achievements.Count, CurrentPlayService, string.Concat(lines));
        // Comes after the copying, so that what the service has just confirmed is not reported
        // once more.
        ReportAllAchievements();
    }

    public void ReportAllAchievements()
    {
        DT.Log("ReportAllAchievments(): savedAchievements.Count = {0}", Saved.Count);
        // The values are objects, so null or anything other than a boxed true counts as
        // unconfirmed.
        foreach (var (name, isConfirmed) in Saved)
            if (isConfirmed is not true)
                ReportAchievement(name);
    }

    public void ReportAchievement(string name)
    {
        // Names resolve only after a successful Init, so this check also ensures that the table
        // read below exists.
        if (!GetAchieveIdFromEnumString(name, out var id))
            return;
        var storeId = GetAchievementIdFromDataDic(id);
        DT.Log("Start to report achievement {0}, storeCode = {1}", id, storeId);
        // The answer is only logged, and only in the hangar. The entry in Saved becomes true when
        // the achievements are next loaded and show it as completed.
        Service.ReportProgress(
            storeId,
            100.0,
            success =>
            {
                if (GameData.IsHangarScene)
                    DT.Log("ReportAchievement {0}. Result: {1}", id, success);
            }
        );
    }

    public void ShowMyLeaderboard(UiItem? item)
    {
        if (Service.LocalUser is { } user)
            DT.Log("Show LEADERBOARD id = {0}, authorized = {1}!", GetLeaderboardId(), user.IsAuthenticated);
        Show(ServiceScreen.Leaderboards, "The leaderboard screen cannot be shown because sign-in failed.");
    }

    public void ShowMyAchievments(UiItem? item) =>
        Show(ServiceScreen.Achievements, "Cant ShowMyAchievments! Auth failed!");

    /// <summary>Posts an achievement, unless it is a level's, to the wall of the player's social network.</summary>
    public void ReportAchievementWeb(string name)
    {
        DT.Log("Start to reportAchievement {0}", name);
        // IsDefined comes first because Parse throws on an unknown name; "is var id" matches
        // whatever it returns and just names it. "Scout" passes and uses the text key
        // "textScoutPost", while "ReachedLevel2" is held back as a level.
        if (Enum.IsDefined(typeof(Id), name) && Enum.Parse<Id>(name) is var id && !IsLevel(id))
            SocialSettings
                .GetSocialService()
                .PostAchievement(id, Localizer.GetText($"text{name}Post", App.ProductName));
    }

    /// <summary>
    /// A signed-out user is passed to AuthenticateIfNeeded, and the screen or the failure message
    /// follows only if that answers. A call that merely starts the sign-in shows neither.
    /// </summary>
    void Show(ServiceScreen screen, string failure)
    {
        if (Service.LocalUser is not { } user)
            DT.LogError("The platform has no local user, so the screen {0} cannot be shown.", screen);
        else if (user.IsAuthenticated)
            Service.Show(screen);
        else
            AuthenticateIfNeeded(success =>
            {
                if (success)
                    Service.Show(screen);
                else
                    DT.LogError(failure);
            });
    }
}
