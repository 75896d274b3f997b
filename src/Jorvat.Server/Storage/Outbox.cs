using System.Net;
using Jorvat.Relay.Hub;

namespace Jorvat.Server.Storage;

/// <summary>
/// Stands in for a mail service: each letter becomes a file in the folder, if the server has one. For use in a transaction,
/// without which there is no letter either.
/// </summary>
sealed class Outbox(string? folder, Database database, TimeProvider clock)
{
    public const int MostLetters = 1000;

    /// <param name="asker">The caller's address. It stands in the file's name, so that it is known how many letters are his.</param>
    public void SendPassword(string email, string password, IPAddress asker) =>
        Send(email, "Your Jorvat password", $"Log in with this address and the password {password}", asker);

    void Send(string to, string subject, string text, IPAddress asker)
    {
        if (folder == null)
            return;
        var name = $"{Guid.CreateVersion7(clock.GetUtcNow())} {asker}.eml".Replace(':', '-');
        var file = Path.Combine(PrivateFiles.CreateFolder(folder), name);
        database.OnFailure(() => File.Delete(file));
        File.WriteAllText(file, $"To: {to}\r\nSubject: {subject}\r\n\r\n{text}\r\n");
        if (LetterDisplacedBy(file) is { } leaving)
            File.Delete(leaving);
    }

    /// <summary>Whoever runs the server takes letters away, so they are counted afresh.</summary>
    string? LetterDisplacedBy(string added)
    {
        var files = Directory.GetFiles(folder!, "*.eml");
        if (files.Length <= MostLetters / 2)
            return null;
        Array.Sort(files, StringComparer.Ordinal);
        var letters = new Holdings<string>(
            MostLetters,
            MostLetters,
            // The newest goes, or one who asks for many letters could push out another's that he has asked for as well.
            idleSince: (file, _) => -Array.BinarySearch(files, file, StringComparer.Ordinal)
        );
        foreach (var file in files)
            letters.Add(AskerOf(file), file);
        return letters.DisplacedBy(added, now: files.Length);
    }

    static IPAddress AskerOf(string file) =>
        IPAddress.TryParse(Path.GetFileNameWithoutExtension(file).Split(' ')[^1].Replace('-', ':'), out var asker)
            ? asker
            : IPAddress.None;
}
