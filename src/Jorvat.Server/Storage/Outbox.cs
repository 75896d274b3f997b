namespace Jorvat.Server.Storage;

/// <summary>
/// Stands in for a mail service: the last letter to each player becomes a file in the folder, if the server has one. For use in
/// a transaction, without which nothing changes here either.
/// </summary>
sealed class Outbox(string? folder, Database database)
{
    public void SendPassword(Account account, string password) =>
        Put(
            account.Player,
            $"To: {account.Email}\r\nSubject: Your Jorvat password\r\n\r\n"
                + $"Log in with this address and the password {password}\r\n"
        );

    /// <summary>For a letter whose password opens nothing any more.</summary>
    public void Withdraw(Account account) => Put(account.Player, null);

    void Put(int player, string? letter)
    {
        if (folder == null)
            return;
        var file = Path.Combine(PrivateFiles.CreateFolder(folder), $"{player}.eml");
        var older = File.Exists(file) ? File.ReadAllText(file) : null;
        database.OnFailure(() => Write(file, older));
        Write(file, letter);
    }

    static void Write(string file, string? letter)
    {
        if (letter == null)
            File.Delete(file);
        else
            File.WriteAllText(file, letter);
    }
}
