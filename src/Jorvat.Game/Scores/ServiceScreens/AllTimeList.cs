/*
 * Requests the ranking anew each time it is opened and builds one row per entry. Open clears the
 * old rows and shows the loading sign; the answer then leads either to Fill or to the failure
 * sign. If the user is in the list, Centre scrolls to his row a frame later.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The local game service knows no other players, so its leaderboard is the backend's list of all time.</summary>
public sealed class AllTimeList : Component
{
    public const string PageName = "AllTimeList";

    public required ScrollArea list;
    public required Template<AllTimeRow> rowTemplate;

    /// <summary>Stands where places are left out.</summary>
    public required Template gapTemplate;
    public required SceneObject loading;
    public required SceneObject failure;

    public void Open()
    {
        GUIPager.SetActivePage(PageName);
        // Ends what an earlier opening left running, so that its late answer cannot add a second
        // set of rows.
        StopAllRoutines();
        list.Content.DestroyChildren();
        loading.IsActive = true;
        failure.IsActive = false;
        StartRoutine(
            ScoresManager
                .CreateScoreRequest()
                .Call(
                    Fill,
                    _ =>
                    {
                        loading.IsActive = false;
                        failure.IsActive = true;
                    }
                )
        );
    }

    void Fill(Response answer)
    {
        loading.IsActive = false;
        var lastPlace = 0;
        foreach (
            var entry in answer
                .Prefs.ValueObjectList("stats/allTime/world/leaderBoard")
                .Select(row => new JsonPrefs(row))
        )
        {
            var place = entry.ValueInt("place");
            // After place 3, place 4 follows directly, but 50 gets a gap before it. As lastPlace
            // starts at 0, a list that begins at 2 or later also opens with a gap.
            if (place > lastPlace + 1)
                gapTemplate.Instantiate(list.Content);
            lastPlace = place;

            var row = rowTemplate.Instantiate(list.Content);
            var player = Player.CreateRanked(entry);
            row.Show(place, player, entry.ValueString("countryCode"));
            if (player.Id == ProfileInfo.profileId)
                StartRoutine(Centre(row));
        }
    }

    /// <summary>Waits until the column has placed its rows.</summary>
    IEnumerator Centre(AllTimeRow row)
    {
        yield return Wait.NextFrame;
        var depth = -row.SceneObject.LocalPosition.Y;
        // Rows lie at negative Y, hence the minus sign above. With depth 900, visible length 400
        // and range 1000 this gives (900 - 200) / 1000 = 0.7. A range of 0 would mean dividing by
        // zero, so the list then stays at 0.
        list.Value = list.Range > 0 ? Math.Clamp((depth - list.VisibleLength / 2) / list.Range, 0, 1) : 0;
    }
}
