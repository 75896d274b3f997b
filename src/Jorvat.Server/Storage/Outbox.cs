namespace Jorvat.Server.Storage;

/// <summary>
/// Stands in for a mail service: the last letter to each player becomes a file in the folder, if the server has one. For use in
/// a transaction, without which nothing changes here either.
/// </summary>
sealed class Outbox(string? folder, Database database)
{
    public void SendPassword(Account account, string password)
    {
        if (folder == null)
            return;
        var file = FileFor(account);
        var draft = Path.Combine(folder, "draft");
        File.WriteAllText(
            draft,
            $"To: {account.Email}\r\nSubject: Your Jorvat password\r\n\r\n"
                + $"Log in with this address and the password {password}\r\n"
        );
        database.OnCommit(() => File.Move(draft, file, overwrite: true));
    }

    /// <summary>For a letter whose password opens nothing any more.</summary>
    public void Withdraw(Account account)
    {
        if (folder == null)
            return;
        var file = FileFor(account);
        database.OnCommit(() => File.Delete(file));
    }

    string FileFor(Account account) => Path.Combine(PrivateFiles.CreateFolder(folder!), $"{account.Player}.eml");
}
