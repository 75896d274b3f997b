using Dapper;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    /// <summary>
    /// Of a player's open receipts and of his redeemed ones. A game redeems each at once, or else at its next start, so only
    /// somebody who fills the disk on purpose ever has so many.
    /// </summary>
    const int ReceiptsKept = 50;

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
        ForgetOldReceipts(player);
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

    void ForgetOldReceipts(int player) =>
        connection.Execute(
            """
            DELETE FROM receipts WHERE rowid IN (
                SELECT id FROM (
                    SELECT rowid AS id, ROW_NUMBER() OVER (PARTITION BY redeemed ORDER BY rowid DESC) AS age
                    FROM receipts WHERE player = @player
                ) WHERE age > @kept
            )
            """,
            new { player, kept = ReceiptsKept }
        );

    void IndexReceiptsByPlayer() => connection.Execute("CREATE INDEX receipts_by_player ON receipts (player)");

    void KeepOffersWithReceipts() =>
        connection.Execute(
            """
            ALTER TABLE receipts ADD COLUMN offer_day INTEGER;
            CREATE INDEX open_receipts ON receipts (player, product) WHERE redeemed = 0;
            """
        );
}
