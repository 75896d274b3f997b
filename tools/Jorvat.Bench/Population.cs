using Jorvat.Server;
using Jorvat.Server.Clans;
using Jorvat.Server.Players;

namespace Jorvat.Bench;

/// <summary>Stored players with the ids from 1 on. All have scored this week, and every fifth is in a clan.</summary>
static class Population
{
    const int ClanSize = 10;
    const int MostWeeklyExperience = 60_000;

    static readonly string[] Countries = ["ru", "ru", "ru", "us", "us", "de", "br", "pl", "fr", "jp"];

    /// <summary>Runs inside a transaction.</summary>
    /// <param name="beginners">The share of those who have only finished their first battle, and so all have the same score.</param>
    public static void Store(GameBackend backend, int players, Random random, double beginners = 0)
    {
        var database = backend.Database;
        var clan = 0;
        foreach (var id in Enumerable.Range(1, players))
        {
            var player = PlayerFactory.Create(id, PlayerPreset.Newcomer, backend.Tuning, backend.Now, random);
            player.Country = Countries[random.Next(Countries.Length)];
            if (random.NextDouble() < beginners)
                player.AddExperience(backend.Tuning.Battles.Pay.ExperienceForFinishing);
            else
            {
                player.Experience = random.Next(10 * MostWeeklyExperience);
                player.AddExperience(random.Next(1, MostWeeklyExperience));
            }
            if (id % (5 * ClanSize) == 1)
                clan = database.AddClan($"Clan {id}", "", ClanEmblems.Names[0]);
            if (id % 5 == 1)
                database.AddMember(clan, id);
            database.SavePlayer(player);
        }
    }
}
