using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The table of the tournament's awards, and the window that shows those of one area.</summary>
public sealed class WeeklyAwardsInfo : TournamentPage
{
    public const string PageName = "WeeklyAwardsInfo";

    /// <summary>The line whose award goes to all the places up to the tenth.</summary>
    const int SharedLine = 3;

    static (JsonPrefs? Options, Dictionary<WeeklyAwardsArea, List<WeeklyAward>> Table) weeklyAwards = (null, []);

    public required LabelLocalizationAgent playerPlace;
    public required AwardForPlace[] awardsForPlaces;

    /// <summary>The leaderboard window writes the countdown into it.</summary>
    public Label? lblTimer;

    public static WeeklyAwardsInfo? Instance => Sole<WeeklyAwardsInfo>.Instance;

    /// <summary>Only the areas that pay anything, as the latest options have them.</summary>
    public static IReadOnlyDictionary<WeeklyAwardsArea, List<WeeklyAward>> WeeklyAwards
    {
        get
        {
            if (GameData.tournamentAwardsJSONPrefs is var options && options != weeklyAwards.Options)
                weeklyAwards = (options, AwardsFromJSONPrefs(options));
            return weeklyAwards.Table;
        }
    }

    public static Dictionary<WeeklyAwardsArea, List<WeeklyAward>> AwardsFromJSONPrefs(JsonPrefs? prefs) =>
        WeeklyAward.ReadAll(prefs).GroupBy(award => award.Area).ToDictionary(area => area.Key, area => area.ToList());

    public static WeeklyAwardsArea? WeeklyAwardAreaFromKey(string key) =>
        Enum.GetValues<WeeklyAwardsArea>()
            .Cast<WeeklyAwardsArea?>()
            .FirstOrDefault(area => key.Equals($"{area}", StringComparison.OrdinalIgnoreCase));

    /// <summary>Null if the key names no area that pays.</summary>
    public static List<WeeklyAward>? AwardsOf(string key) =>
        WeeklyAwardAreaFromKey(key) is { } area ? WeeklyAwards.GetValueOrDefault(area) : null;

    public static void OnOKButtonPress() => GUIPager.Back();

    public void ShowWeeklyAwardsInfoPage(int? place, string area, string areaName)
    {
        if (AwardsOf(area) is not { } awards)
            return;
        ShowArea(awards[0].Area, areaName);
        playerPlace.SceneObject.IsActive = place is not null;
        playerPlace.Parameter = $"{place}";
        foreach (var (index, line) in awardsForPlaces.Index())
        {
            line.awardContainer.IsActive = index < awards.Count;
            if (index < awards.Count)
                line.Show(index == SharedLine ? "4 - 10" : $"{index + 1}", awards[index].Award);
        }
        lblTimer?.Text = "";
        GUIPager.SetActivePage(PageName, addToHistory: false, showBlackAlphaLayer: true);
    }

    protected override void OnCreated() => Sole<WeeklyAwardsInfo>.Instance = this;
}
