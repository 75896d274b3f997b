using Dapper;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    public string IssueReceipt(int player, string product)
    {
        var receipt = Secrets.Create();
        connection.Execute(
            "INSERT INTO receipts VALUES (@digest, @player, @product, 0)",
            new
            {
                digest = Secrets.Digest(receipt),
                player,
                product,
            }
        );
        return receipt;
    }

    public bool HasReceipt(string receipt, int player, string product) =>
        connection.ExecuteScalar<bool>(
            "SELECT COUNT(*) FROM receipts WHERE digest = @digest AND player = @player AND product = @product",
            new
            {
                digest = Secrets.Digest(receipt),
                player,
                product,
            }
        );

    /// <summary>True only the first time.</summary>
    public bool RedeemReceipt(string receipt) =>
        connection.Execute(
            "UPDATE receipts SET redeemed = 1 WHERE digest = @digest AND redeemed = 0",
            new { digest = Secrets.Digest(receipt) }
        ) == 1;
}
