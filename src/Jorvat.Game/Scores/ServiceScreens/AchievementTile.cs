/*
 * Draws a tile from the records of the local game service. Show picks the earned ids, displays the
 * highest of them or, with none earned, the first id in its locked look, and returns the count for
 * the page's total.
 */
using Jorvat.Game.Platform;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using static Jorvat.Game.Scores.AchievementsIds;

namespace Jorvat.Game.Scores;

/// <summary>One achievement on its page, or the highest that is earned of several.</summary>
public sealed class AchievementTile : Component
{
    /// <summary>The lowest first.</summary>
    public required Id[] ids;
    public required Label title;
    public required Label date;
    public required DrawGroup content;
    public required SceneObject medal;
    public Gauge? progress;
    public float lockedAlpha = 0.7f;

    public static string TitleOf(Id id) =>
        IsLevel(id) ? Localizer.GetText("lblAchievementLevel", (int)id) : Localizer.GetText($"lblAchievement{id}");

    /// <summary>Returns how many of its achievements are earned.</summary>
    public int Show(LocalGameService service)
    {
        var earned = Array.FindAll(ids, id => RecordOf(id) is { IsCompleted: true });
        // FindAll keeps the order of ids, so the last match is the highest. The array must not be
        // empty, as ids[0] is read in any case.
        var shown = earned.LastOrDefault(ids[0]);
        medal.IsActive = earned.Length > 0;
        content.Alpha = earned.Length > 0 ? 1 : lockedAlpha;
        title.Text = TitleOf(shown);
        date.Text = earned.Length > 0 ? LocalDate(RecordOf(shown)!.LastReported) : "";
        // The cast avoids integer division: 2 of 5 gives 0.4, not 0.
        progress?.Value = (float)earned.Length / ids.Length;
        return earned.Length;

        AchievementRecord? RecordOf(Id id) => service.Achievements.GetValueOrDefault(GetAchievementIdFromDataDic(id));
    }

    static string LocalDate(DateTimeOffset time) =>
        Clock.GetDateString(TimeZoneInfo.ConvertTime(time, App.Host.Clock.LocalTimeZone).DateTime);
}
