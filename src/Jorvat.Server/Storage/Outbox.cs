namespace Jorvat.Server.Storage;

/// <summary>Stands in for a mail service: each letter becomes a file in the folder, if the server has one.</summary>
sealed class Outbox(string? folder, TimeProvider clock)
{
    public void SendPassword(string email, string password) =>
        Send(email, "Your Jorvat password", $"Log in with this address and the password {password}");

    void Send(string to, string subject, string text)
    {
        if (folder == null)
            return;
        var file = Path.Combine(PrivateFiles.CreateFolder(folder), $"{Guid.CreateVersion7(clock.GetUtcNow())}.eml");
        File.WriteAllText(file, $"To: {to}\r\nSubject: {subject}\r\n\r\n{text}\r\n");
    }
}
