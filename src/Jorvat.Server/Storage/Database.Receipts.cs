using Dapper;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    const string OpenReceipts =
        "SELECT rowid FROM receipts WHERE player = @player AND product = @product AND redeemed = 0";
    const string ButTheNewest = "ORDER BY rowid DESC LIMIT -1 OFFSET @kept";

    public string IssueReceipt(int player, string product, int? offerDay)
    {
        var receipt = Secrets.Create();
        connection.Execute(
            "INSERT INTO receipts VALUES (@digest, @player, @product, 0, @offerDay)",
            new
            {
                digest = Secrets.Digest(receipt),
                player,
                product,
                offerDay,
            }
        );
        return receipt;
    }

    public Receipt? FindReceipt(string receipt, int player, string product) =>
        connection.QuerySingleOrDefault<Receipt>(
            """
            SELECT redeemed, offer_day AS OfferDay FROM receipts
            WHERE digest = @digest AND player = @player AND product = @product
            """,
            new
            {
                digest = Secrets.Digest(receipt),
                player,
                product,
            }
        );

    public void RedeemReceipt(string receipt) =>
        connection.Execute(
            "UPDATE receipts SET redeemed = 1 WHERE digest = @digest",
            new { digest = Secrets.Digest(receipt) }
        );

    /// <summary>Voids a player's open receipts for the product, all but so many of the newest.</summary>
    public void LimitReceipts(int player, string product, int kept) =>
        connection.Execute(
            $"UPDATE receipts SET redeemed = 1 WHERE rowid IN ({OpenReceipts} {ButTheNewest})",
            new
            {
                player,
                product,
                kept,
            }
        );

    /// <summary>Takes that day's offer off a player's open receipts for the product, all but so many of the newest.</summary>
    public void LimitOffers(int player, string product, int day, int kept) =>
        connection.Execute(
            $"UPDATE receipts SET offer_day = NULL WHERE rowid IN ({OpenReceipts} AND offer_day = @day {ButTheNewest})",
            new
            {
                player,
                product,
                day,
                kept,
            }
        );

    void KeepOffersWithReceipts() =>
        connection.Execute(
            """
            ALTER TABLE receipts ADD COLUMN offer_day INTEGER;
            CREATE INDEX open_receipts ON receipts (player, product) WHERE redeemed = 0;
            """
        );
}
