using System.Text.Json;
using System.Web;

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

    readonly Dictionary<int, Purse> purses = [];

    public async Task<HttpResponseMessage> Enter(
        Traveller caller,
        HttpRequestMessage request,
        Func<Task<HttpResponseMessage>> send
    )
    {
        int shownId = caller.ShownId;
        var answer = await send().ConfigureAwait(false);
        string path = request.RequestUri!.AbsolutePath;
        foreach (int id in purses.Keys.ToList())
        {
            var (before, after) = (purses[id], PurseOf(id));
            purses[id] = after;
            var (silver, gold) = (after.Silver - before.Silver, after.Gold - before.Gold);
            if ((silver, gold) == (0, 0))
                continue;
            caller.Note($"{path} changed the purse of player {id} by {silver} silver and {gold} gold");
            if (after.Week != before.Week)
                continue;
            if (id != shownId && shownId != 0)
                log.Find("money", $"{path} changed another's purse than that of the player on screen");
            if (await IsRefused(answer).ConfigureAwait(false))
                log.Find("money", $"{path} was refused and changed a purse");
            if (silver + gold > 0 && !Incomes.Any(path.StartsWith))
                log.Find("money", $"{path} paid {silver} silver and {gold} gold");
            if (-silver - gold > await PriceShown(request).ConfigureAwait(false))
                log.Find("money", $"{path} cost {-silver} silver and {-gold} gold, more than was shown");
        }
        return answer;
    }

    /// <summary>From now on the purse changes by calls alone.</summary>
    public void Open(int id) => purses[id] = PurseOf(id);

    static async Task<bool> IsRefused(HttpResponseMessage answer)
    {
        using var body = JsonDocument.Parse(await answer.Content.ReadAsStringAsync().ConfigureAwait(false));
        return body.RootElement.TryGetProperty("status", out var status) && status.GetInt32() == 0;
    }

    static async Task<int> PriceShown(HttpRequestMessage request)
    {
        string form = request.Content is null ? "" : await request.Content.ReadAsStringAsync().ConfigureAwait(false);
        return int.TryParse(HttpUtility.ParseQueryString(form)["price"], out int price) ? price : int.MaxValue;
    }

    Purse PurseOf(int id)
    {
        var player = bed.Backend.Read(id);
        return new(player.Silver, player.Gold, player.PaidUntilWeek);
    }

    /// <param name="Week">The tournament's prizes are paid with the first call after its end, whatever that is.</param>
    readonly record struct Purse(int Silver, int Gold, int Week);
}
