/*
 * Sends OK a report of the launch after each completed log-in and a report of each purchase made
 * while the handler is attached. Init calls ReportLaunch and WatchPurchases at its end, and later
 * scene changes call WatchPurchases again, because it attaches the handler only in the hangar.
 * ForgetLogin and OnDestroyed detach it.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.SocialNetworks;

// What OK is told of launches and purchases.
public sealed partial class OkMobile
{
    /// <summary>Counted from the start of year 1, in local time.</summary>
    static long Milliseconds => Time.LocalNow.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>A store's receipt holds its order as an object or as a JSON text. The cash desk's is the order's id itself.</summary>
    static string OrderIdOf(string receipt)
    {
        // Three forms lead to the order "A1": the bare text A1, which is no JSON object and is
        // returned whole; {"json":{"orderId":"A1"}}; and the same with the inner object written as
        // a JSON text, which is parsed a second time.
        if (Json.ParseObject(receipt) is not { } members)
            return receipt;
        var order = members.GetValueOrDefault("json");
        return new JsonPrefs(order is string text ? Json.Parse(text) : order).ValueString("orderId");
    }

    void ReportLaunch()
    {
        Dictionary<string, object?> launch = new()
        {
            ["id"] = "launch",
            ["time"] = Milliseconds,
            ["type"] = "launch",
            ["data"] = new[] { true },
        };
        Dictionary<string, object?> report = new()
        {
            ["time"] = Milliseconds,
            ["version"] = GameData.GetBundleVersion(),
            ["stats"] = new[] { launch },
        };
        sdk.Api("sdk.reportStats", [("stats", Json.Write(report))], _ => { });
    }

    void OnActiveSceneChanged(string previous, string current) => WatchPurchases();

    void WatchPurchases()
    {
        if (!IsInitialized || !IsLoggedIn || !GameData.IsHangarScene)
            return;
        // Removing before adding keeps one subscription however many scenes are entered; a second
        // one would report each purchase twice.
        IapManager.OnPurchased -= HandlePurchase;
        IapManager.OnPurchased += HandlePurchase;
    }

    void HandlePurchase(IapPayment payment)
    {
        // A receipt that cannot be read costs only the report: the exception stays here and does
        // not reach the code that raised the purchase event.
        try
        {
            (string, string)[] arguments =
            [
                ("trx_id", OrderIdOf(payment.Receipt)),
                ("amount", payment.Product.PriceText),
                ("currency", payment.Product.Currency),
            ];
            foreach (var (name, value) in arguments)
                Log.Info($"{name} = {value}");
            sdk.Api("sdk.reportPayment", arguments, body => Log.Info($"sdk.reportPayment response: {body}"));
        }
        catch (Exception failure)
        {
            Log.Warning($"Exception thrown:{failure.Message}");
        }
    }
}
