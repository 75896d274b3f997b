/*
 * Counts page visits and troubles by place, along with running totals of time and battles. Open,
 * Leave and Meet add one at a time, while Add merges another tally into this one. The counts feed
 * both the printed table and the choice of the next trouble. A place is any text the caller picks,
 * so Sky keeps a second tally by request path.
 */
namespace Jorvat.Playtest.Weather;

/// <summary>Counts what the players have seen and met, for the tables and for steering towards what is rare.</summary>
sealed class Tally
{
    readonly SortedDictionary<string, (int Opened, int Left)> pages = new(StringComparer.Ordinal);
    readonly Dictionary<(Trouble Kind, string Place), int> meetings = [];

    public double Seconds { get; set; }
    public double SkippedSeconds { get; set; }
    public int BattlesEntered { get; set; }
    public int BattlesFought { get; set; }
    public int Visits => pages.Values.Sum(page => page.Opened);
    public int Troubles => meetings.Values.Sum();

    public string Summary =>
        $"hours {Seconds / 3600:0.00} skipped {SkippedSeconds / 3600:0.0} pages {Visits} battles {BattlesFought}/{BattlesEntered} troubles {Troubles}";

    public void Open(string place) => pages[place] = Page(place) with { Opened = Page(place).Opened + 1 };

    public void Leave(string place) => pages[place] = Page(place) with { Left = Page(place).Left + 1 };

    public void Meet(Trouble kind, string place) => meetings[(kind, place)] = Count(kind, place) + 1;

    /// <summary>
    /// A pair never met counts as 0. Sky weighs a kind by 1 / (1 + count)², so one met once is a
    /// quarter as likely as one not met yet.
    /// </summary>
    public int Count(Trouble kind, string place) => meetings.GetValueOrDefault((kind, place));

    /// <summary>
    /// Sums over all kinds. Sky takes 1 / (1 + sum) as the least share in a rough wind: 1 for a
    /// fresh path, 0.2 after four troubles.
    /// </summary>
    public int TroublesOf(string place) => meetings.Where(met => met.Key.Place == place).Sum(met => met.Value);

    public void Add(Tally other)
    {
        foreach (var (place, page) in other.pages)
            pages[place] = (Page(place).Opened + page.Opened, Page(place).Left + page.Left);
        foreach (var (meeting, count) in other.meetings)
            meetings[meeting] = meetings.GetValueOrDefault(meeting) + count;
        Seconds += other.Seconds;
        SkippedSeconds += other.SkippedSeconds;
        BattlesEntered += other.BattlesEntered;
        BattlesFought += other.BattlesFought;
    }

    /// <summary>A line for each page, which a script can add up.</summary>
    public override string ToString()
    {
        var kinds = Enum.GetValues<Trouble>();
        // Trouble can strike at a place that was never opened, so both sources give rows; such a
        // place shows 0 opened and 0 left.
        var places = pages.Keys.Union(meetings.Keys.Select(meeting => meeting.Place)).Order(StringComparer.Ordinal);
        return string.Join(
            '\n',
            places
                .Select(place =>
                    Row(place, [Page(place).Opened, Page(place).Left, .. kinds.Select(kind => Count(kind, place))])
                )
                .Prepend(Row("Page", ["Opened", "Left", .. kinds]))
        );
    }

    /// <summary>
    /// Pads but does not cut: a name beyond 24 characters pushes its row's cells to the right.
    /// </summary>
    static string Row(string name, IEnumerable<object> cells) =>
        $"{name, -24}{string.Concat(cells.Select(cell => $"{cell, 12}"))}";

    (int Opened, int Left) Page(string place) => pages.GetValueOrDefault(place);
}
