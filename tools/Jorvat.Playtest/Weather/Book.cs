using System.Text.Json;
using Jorvat.Game.Data;
using Jorvat.Server.Wire;

namespace Jorvat.Playtest.Weather;

/// <summary>Enters what each call changed in the players' purses, and objects to what the call does not explain.</summary>
sealed class Book(Testbed bed, Logbook log)
{
    /// <summary>The calls that may pay out, by how their paths begin. A start pays for the battle that was left.</summary>
    static readonly string[] Incomes =
    [
        "/battle/",
        "/billing/",
        "/gamble/",
        "/ads/",
        "/korvix/",
        "/player/get",
        "/options/load",
        "/player/notification/",
        "/player/socialActivity",
        "/practice/",
    ];

    /// <summary>All that each player has had, the newest last.</summary>
    readonly Dictionary<int, List<Purse>> purses = [];
    readonly Wages wages = new(bed, log);

    public async Task<HttpResponseMessage> Enter(
        Traveller caller,
        int shownId,
        HttpRequestMessage request,
        Func<Task<HttpResponseMessage>> send
    )
    {
        var answer = await send().ConfigureAwait(false);
        var path = request.RequestUri!.AbsolutePath;
        var form = new FormFields(await BodyOf(request.Content).ConfigureAwait(false));
        var isRefused = IsRefused(await BodyOf(answer.Content).ConfigureAwait(false));
        foreach (var (id, past) in purses)
        {
            var (before, after) = (past[^1], PurseOf(id));
            if (!isRefused && (id == shownId || after.Silver != before.Silver))
                wages.Enter(id, path, form, after.Week == before.Week ? after.Silver - before.Silver : null);
            if (after == before)
                continue;
            if (after.Name != before.Name && past.Exists(purse => purse.Name == after.Name))
                log.Find("name", $"{path} gave player {id} a name back that he had before");
            past.Add(after);
            if (after.Week == before.Week)
                Check(after.Silver - before.Silver, after.Gold - before.Gold, id);
        }
        return answer;

        void Check(int silver, int gold, int id)
        {
            if ((silver, gold) == (0, 0))
                return;
            caller.Note($"{path} changed the purse of player {id} by {silver} silver and {gold} gold");
            if (id != shownId && shownId != 0)
                log.Find("money", $"{path} changed another's purse than that of the player who asked");
            if (isRefused)
                log.Find("money", $"{path} was refused and changed a purse");
            if (silver + gold > 0 && !Incomes.Any(path.StartsWith))
                log.Find("money", $"{path} paid {silver} silver and {gold} gold");
            // Haste may have become cheaper on the way, and so may what a new day has put on sale.
            if (int.TryParse(form["price"], out var price) && -silver - gold > price)
                log.Find("money", $"{path} cost {-silver} silver and {-gold} gold, and {price} was shown");
        }
    }

    /// <summary>From now on the purse changes by calls alone.</summary>
    public void Open(int id) => purses[id] = [PurseOf(id)];

    /// <summary>
    /// However late an answer is, nobody sees a purse that only another player has had. A game that closes on an idle player
    /// has already forgotten him.
    /// </summary>
    public void CompareOwner(Traveller player)
    {
        if (player.Client.Get(() => ProfileInfo.lastProfileSaveTimestamp == 0))
            return;
        var (id, silver, gold) = player.Client.Get(() => (ProfileInfo.profileId, ProfileInfo.Silver, ProfileInfo.Gold));
        if (purses.ContainsKey(id) && !HasHad(id) && purses.Keys.Any(HasHad))
            log.Find(
                "money",
                $"{player.Name} is player {id} and sees another's purse, {silver} silver and {gold} gold"
            );

        bool HasHad(int owner) => purses[owner].Exists(purse => (purse.Silver, purse.Gold) == (silver, gold));
    }

    static async Task<byte[]> BodyOf(HttpContent? content) =>
        content is null ? [] : await content.ReadAsByteArrayAsync().ConfigureAwait(false);

    static bool IsRefused(byte[] answer)
    {
        using var body = JsonDocument.Parse(answer);
        return body.RootElement.TryGetProperty("status", out var status) && status.GetInt32() == 0;
    }

    Purse PurseOf(int id)
    {
        var player = bed.Backend.Read(id);
        return new(player.Silver, player.Gold, player.PaidUntilWeek, player.NickName);
    }

    /// <param name="Week">The tournament's prizes are paid with the first call after its end, whatever that is.</param>
    readonly record struct Purse(int Silver, int Gold, int Week, string Name);
}
