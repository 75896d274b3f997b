using System.Globalization;
using Jorvat.Server.Storage;

namespace Jorvat.Server.Players;

/// <summary>Gives a name that somebody has already a number, or nobody could tell the two players apart.</summary>
sealed class Namesakes(Database database, PlayerState player, int longest)
{
    /// <summary>The name as it is if it is free. Thousands may share a popular one, so not every number is tried.</summary>
    public string Distinguish(string name)
    {
        if (!IsTaken(name))
            return name;
        // He asks again when the first answer was lost.
        if (player.NickName == Number(name, NumberIn(player.NickName)))
            return player.NickName;

        var (taken, free) = (1, 2);
        while (IsTaken(Number(name, free)))
            (taken, free) = (free, free * 2);
        while (free - taken > 1)
        {
            var middle = (taken + free) / 2;
            if (IsTaken(Number(name, middle)))
                taken = middle;
            else
                free = middle;
        }
        return Number(name, free);
    }

    static int NumberIn(string name) =>
        int.TryParse(name.Split(' ')[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;

    string Number(string name, int number) =>
        $"{name[..Math.Min(name.Length, longest - $" {number}".Length)]} {number}";

    bool IsTaken(string name) =>
        PlayerFactory.IsNameOfAnother(name, player.Id) || database.IsNameOfAnother(name, player.Id);
}
