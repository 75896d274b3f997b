/*
 * Reports a store purchase twice: as revenue, with the receipt as proof, and as an event in the
 * tree of labels. The receipt is JSON within JSON, so ProofIn unwraps it in two passes. A receipt
 * that can't be read is logged and reported as an error, and the revenue then goes out without
 * proof.
 */
using System.Text.Json;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Analytics;

// Purchases in the store.
public sealed partial class MetricsWrapper
{
    /// <summary>The envelope in which a store's receipt comes, as JSON.</summary>
    public sealed record Receipt(string Store, string TransactionID, string Payload)
    {
        public override string ToString() => $"Store={Store}; TransactionID={TransactionID}; Payload={Payload}; ";
    }

    /// <summary>What an envelope holds, as JSON again.</summary>
    public sealed record PayloadAndroid(string json, string signature)
    {
        public override string ToString() => $"json={json}; signature={signature};";
    }

    public static void ReportRevenue(InAppPuchasedSignal signal)
    {
        var item = signal.AnalyticsItemParameters;
        Instance.ReportRevenue(
            new(item.price, item.currencyCode, item.quantity, item.productID, ProofIn(item.transactionID))
        );
        // WithLevel closes its node, so Sale becomes its sibling under the product: { product: {
        // Level: [...], Sale: ["NoData"] } }, with the enumeration's friendly texts as keys.
        Event(Events.BuyInApp_V02, item.productID).WithLevel().Begin(ParameterLevel3.Sale).Add("NoData").Send();
    }

    static Revenue.Proof? ProofIn(string envelope)
    {
        if (envelope == "")
            return null;
        try
        {
            // The inner Read gives the envelope, whose Payload is itself a JSON text for the outer
            // Read.
            var payload = Read<PayloadAndroid>(Read<Receipt>(envelope).Payload);
            return new(payload.json, payload.signature);
        }
        catch (JsonException error)
        {
            const string Heading = $"<color=yellow>[{nameof(MetricsWrapper)}][{nameof(ReportRevenue)}] Error!";
            Log.Error($"{Heading}\n{error}</color>");
            Instance.ReportError(Heading, error.StackTrace ?? "");
            return null;
        }

        // A missing payload and a JSON null both end as a JsonException, so the one catch in
        // ProofIn covers them.
        static T Read<T>(string? json) =>
            JsonSerializer.Deserialize<T>(json ?? "") ?? throw new JsonException($"There is no {typeof(T).Name}.");
    }
}
