namespace Jorvat.Server.Storage;

/// <summary>Stands in for a mail service: each letter becomes a file in the data folder, if the server has one.</summary>
sealed class Outbox(string? dataFolder, TimeProvider clock)
{
    public void SendPassword(string email, string password) =>
        Send(email, "Your Jorvat password", $"Log in with this address and the password {password}");

    void Send(string to, string subject, string text)
    {
        if (dataFolder == null)
            return;
        var folder = PrivateFiles.CreateFolder(Path.Combine(dataFolder, "outbox"));
        var file = Path.Combine(folder, $"{Guid.CreateVersion7(clock.GetUtcNow())}.eml");
        File.WriteAllText(file, $"To: {to}\r\nSubject: {subject}\r\n\r\n{text}\r\n");
    }
}
