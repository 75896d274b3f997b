using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Scores;

/// <summary>
/// Pacemakers in the lists. They fight in no battle, so none has the name of a battle's bot, whose score beside a player
/// would have to count. Nothing of them is stored: a score follows from the bot, the week and the time.
/// </summary>
sealed class RankedBots(TournamentRules rules, int firstWeek)
{
    public const int FirstId = 1_000_000_001;

    /// <summary>How much a week's result may differ from the bot's usual one. Much more would pull the packs apart.</summary>
    const double Spread = 0.01;

    /// <summary>Bots make most of their score early, so the lists are about as hard to climb on every day.</summary>
    const double PaceExponent = 0.15;

    /// <summary>
    /// Usual results of a week. The top nine are five hours' play away. The rest run in three packs, so that a first
    /// hour overtakes somebody in about every third battle and not in each. They differ in size, or each climb would
    /// be the same.
    /// </summary>
    static readonly int[] UsualScores =
    [
        .. new[] { 38_000, 32_000, 27_000, 22_500, 18_500, 15_000, 12_200, 10_000, 8_400 },
        .. Pack(5_000, 5),
        .. Pack(2_900, 10),
        .. Pack(800, 6),
    ];

    /// <summary>One for each usual score. All are parts of a machine in their country's language.</summary>
    static readonly (string Name, string Country)[] Pacemakers =
    [
        ("Sprocket", "gb"),
        ("Gaika", "ru"),
        ("Zahnrad", "de"),
        ("Boulon", "fr"),
        ("Trybik", "pl"),
        ("Tuerca", "es"),
        ("Bullone", "it"),
        ("Neji", "jp"),
        ("Parafuso", "br"),
        ("Cotter", "ca"),
        ("Gasket", "us"),
        ("Mutteri", "fi"),
        ("Rulman", "tr"),
        ("Bricka", "se"),
        ("Hvynt", "ua"),
        ("Grommet", "au"),
        ("Tandwiel", "nl"),
        ("Matice", "cz"),
        ("Flywheel", "us"),
        ("Porshen", "ru"),
        ("Zawor", "pl"),
        ("Kolben", "de"),
        ("Tappet", "gb"),
        ("Ressort", "fr"),
        ("Molla", "it"),
        ("Haguruma", "jp"),
        ("Arruela", "br"),
        ("Biela", "es"),
        ("Crankpin", "gb"),
        ("Shaiba", "ru"),
    ];

    readonly (string Name, string Country)[] bots = rules.RankBots ? Pacemakers : [];

    static IEnumerable<int> Pack(int best, int size) =>
        Enumerable.Range(0, size).Select(rank => best - best * rank / 80);

    public static bool IsBot(int id) => id >= FirstId;

    /// <summary>The brackets tell it from a person, whose name cannot hold any.</summary>
    public PlayerState? Find(int id, int week, Moment now) =>
        IsBot(id) && id - FirstId < bots.Length
            ? new()
            {
                Id = id,
                NickName = $"{bots[id - FirstId].Name} [bot]",
                Country = bots[id - FirstId].Country,
                Experience = (int)ScoreOf(id - FirstId, firstWeek, week, now),
            }
            : null;

    /// <param name="week">The open week.</param>
    public List<Standing> On(Board board, int week, Moment now) =>
        [
            .. bots.Index()
                .Where(bot => board.Area == Board.World || board.Area == Board.AreaOf(Board.Country, bot.Item.Country))
                .Select(bot => new Standing(
                    FirstId + bot.Index,
                    ScoreOf(bot.Index, board.Period == Board.AllTime ? firstWeek : week, week, now)
                )),
        ];

    /// <summary>The same number from -1 to 1 for the same name and week, in every run.</summary>
    static double Luck(string name, int week)
    {
        var hash = (uint)week * 2_654_435_761;
        foreach (var letter in name)
            hash = BitOperations.RotateLeft((hash ^ letter) * 16_777_619, 13);
        return hash / (double)uint.MaxValue * 2 - 1;
    }

    long ScoreOf(int bot, int fromWeek, int toWeek, Moment now)
    {
        var score = 0L;
        for (var week = fromWeek; week <= toWeek; week++)
        {
            var elapsed = Math.Clamp(Week.Seconds - (Week.EndOf(week) - now.Unix), 1, Week.Seconds);
            var pace = Math.Pow((double)elapsed / Week.Seconds, PaceExponent);
            score += (long)(UsualScores[bot] * (1 + Spread * Luck(bots[bot].Name, week)) * pace);
        }
        return score;
    }
}
