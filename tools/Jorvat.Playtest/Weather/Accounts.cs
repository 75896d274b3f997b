using Jorvat.Server.Storage;

namespace Jorvat.Playtest.Weather;

/// <summary>Gives a player a second self on the server, so that he can log in as either.</summary>
sealed class Accounts(Testbed bed)
{
    static readonly (string Password, string Hash) Secret = new Passwords().Create();

    readonly Dictionary<Traveller, int[]> selves = [];

    /// <summary>Returns the id of the second self.</summary>
    public int Open(Traveller player)
    {
        using var http = new HttpClient(bed.Backend.CreateHandler()) { BaseAddress = new("http://backend") };
        var second = new WireClient(http);
        second.LoadOptions();
        selves[player] = [player.ShownId, second.Id];
        var database = bed.Backend.Database;
        foreach (var id in selves[player])
            database.Transact(() =>
                database.SaveAccount(
                    new()
                    {
                        Player = id,
                        Email = AddressOf(id),
                        Password = Secret.Hash,
                    }
                )
            );
        return second.Id;
    }

    /// <summary>The steps that log him in as one of his two selves.</summary>
    public string LogIn(Traveller player, Random random)
    {
        var id = selves[player][random.Next(2)];
        player.Note($"wants to be player {id}");
        return "seek home 20 press btnSettings wait 1 press tabProfile wait 0.5 press btnOpenGameAccount wait 0.5 "
            + $"{Errands.Fill("inputAccountEmail", AddressOf(id))} {Errands.Fill("inputPassword", Secret.Password)} "
            + $"press btnAccountLogin roam {random.Next(5, 30)}";
    }

    static string AddressOf(int id) => $"{id}@jorvat.example";
}
