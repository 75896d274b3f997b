using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The head of a window about one leaderboard: its title, and below that the name of the country, region or city.</summary>
/// <param name="regionLabel">Without it, the name is the title's second line.</param>
/// <param name="layoutToBeResized">Loses the name's row for the world and the clans.</param>
public sealed class AreaHeading(Label title, Label? regionLabel = null, UiLayout? layoutToBeResized = null)
{
    const float HEADER_ROW_HEIGHT = 85;

    float shrink;

    public void Show(string area, string areaName)
    {
        var isEverywhere = area is ScoresAreas.World or ScoresAreas.Clans;
        var hasName = !isEverywhere && area != ScoresAreas.Friends;
        areaName = ScoresAreas.Readable(area, areaName);
        title.Text = TitleOf(area);
        if (regionLabel is not null)
            regionLabel.Text = hasName ? areaName : "";
        else if (hasName)
            title.Text += $"\n{areaName}";

        var wanted = isEverywhere ? HEADER_ROW_HEIGHT : 0;
        layoutToBeResized?.Reshape(default, new(0, shrink - wanted));
        shrink = wanted;
    }

    static string TitleOf(string area) =>
        area == ScoresAreas.Friends
            ? Localizer.GetText("lblStatsFriends")
            : Localizer.GetText(
                "lblWeeklyAwardArea",
                Localizer.GetText($"WeeklyAwardArea{ScoresAreas.Capitalised(area)}")
            );
}
