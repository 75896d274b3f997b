namespace Jorvat.Server.Storage;

/// <summary>Stands in for a mail service: each letter becomes a file in the data folder, if the server has one.</summary>
sealed class Outbox(string? dataFolder, TimeProvider clock)
{
    /// <summary>Mails a new password and returns its hash.</summary>
    public string SendNewPassword(string email)
    {
        var password = Secrets.CreatePassword();
        Send(email, "Your Jorvat password", $"Log in with this address and the password {password}");
        return Secrets.HashPassword(password);
    }

    void Send(string to, string subject, string text)
    {
        if (dataFolder == null)
            return;
        var folder = Directory.CreateDirectory(Path.Combine(dataFolder, "outbox"));
        var file = Path.Combine(folder.FullName, $"{Guid.CreateVersion7(clock.GetUtcNow())}.eml");
        File.WriteAllText(file, $"To: {to}\r\nSubject: {subject}\r\n\r\n{text}\r\n");
    }
}
