using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Scores;

/// <summary>Ends weeks and pays their winners, without timers.</summary>
sealed class Tournament
{
    readonly Database database;
    readonly TournamentRules rules;

    /// <summary>Spares ordinary calls a query. It is set after the commit, so it may lag but never leads.</summary>
    volatile int knownWeek;

    public Tournament(Database database, GameTuning tuning, Moment now)
    {
        this.database = database;
        rules = tuning.Options.TournamentAwards;
        Bots = new(rules, database.Transact(() => database.BeginTournaments(Week.Of(now))));
        knownWeek = database.Transact(database.OpenWeek);
    }

    public RankedBots Bots { get; }

    /// <summary>One transaction of its own: either every prize is written and the next week open, or nothing.</summary>
    public void CloseFinishedWeek(Moment now)
    {
        if (Week.Of(now) <= knownWeek && !IsFromWrongClock(knownWeek, now))
            return;
        knownWeek = database.Transact(() =>
        {
            var week = database.OpenWeek();
            if (IsFromWrongClock(week, now))
            {
                database.MoveOpenWeek(Week.Of(now));
                return Week.Of(now);
            }
            if (week >= Week.Of(now))
                return week;

            // Every call closes the week before it scores, so the weeks between these two are empty.
            foreach (var board in database.BoardsOf(week))
                Award(board, now);
            database.ReplaceOpenWeek(Week.Of(now));
            return Week.Of(now);
        });
    }

    /// <summary>The client hears of prizes only with a whole profile.</summary>
    public void PayPrizes(PlayerState player)
    {
        if (player.PaidUntilWeek == knownWeek)
            return;
        player.PaidUntilWeek = knownWeek;
        foreach (var prize in database.TakePrizes(player.Id))
        {
            player.Earn(prize.Price);
            player.UntoldPrizes.Add(prize);
            player.ClientCopyIsStale = true;
        }
    }

    /// <summary>The next week may have begun on a clock that was only a little fast, and then it just lasts longer.</summary>
    static bool IsFromWrongClock(int week, Moment now) => now.IsCredible && week > Week.Of(now) + 1;

    void Award(Board board, Moment now)
    {
        var bots = Bots.On(board, board.Period, now);
        foreach (var (place, winner) in Excerpt.Top(database, board, bots, TournamentRules.LastPaidPlace))
        {
            if (RankedBots.IsBot(winner.Id) || rules.PrizeFor(board, place) is not { } price)
                continue;
            if (board.Area != Board.Clans)
                database.AddPrize(winner.Id, new(board.Kind, board.Name, place, price));
            else if (database.FindClan(winner.Id) is { } clan)
                AwardMembers(clan.Id, board.Period, new(board.Kind, clan.Name, place, price));
        }
    }

    void AwardMembers(int clan, int week, Prize prize)
    {
        foreach (var member in database.MembersOf(clan).Where(id => database.ScoreOn(new(week, Board.World), id) > 0))
            database.AddPrize(member, prize);
    }
}
