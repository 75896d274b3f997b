using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>Mails a new password. Anybody may ask for that, so an account gets one letter in a quarter of an hour.</summary>
static class PasswordReset
{
    const double LettersPerMinute = 1.0 / Allowance.Minutes;

    public static void Offer(GameBackend backend, string email)
    {
        var database = backend.Database;
        if (!database.Transact(() => TakeLetter(database, email, backend.Now)))
            return;

        var (password, hash) = backend.Passwords.Create();
        database.Transact(() =>
        {
            if (database.FindAccount(email) is not { } account)
                return;
            database.SaveAccount(account with { Offered = hash });
            backend.Outbox.SendPassword(email, password);
        });
    }

    static bool TakeLetter(Database database, string email, Moment now)
    {
        if (database.FindAccount(email) is not { } account)
            return false;
        var player = database.LoadPlayer(account.Player);
        if (!player.Allowance.TryTake(Ration.Letters, LettersPerMinute, now))
            return false;
        database.SavePlayer(player);
        return true;
    }
}
