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
        var (password, hash) = backend.Passwords.Offer();
        database.Transact(() =>
        {
            if (database.FindAccount(email) is not { } account || !TakeLetter(database, account.Player, backend.Now))
                return;
            database.SaveAccount(account.WithOffer(hash));
            backend.Outbox.SendPassword(account, password);
        });
    }

    static bool TakeLetter(Database database, int playerId, Moment now)
    {
        var player = database.LoadPlayer(playerId);
        var isGranted = player.Allowance.TryTake(Ration.Letters, LettersPerMinute, now);
        // Also when it is not: a wait from a clock that ran ahead has just been shortened.
        database.SavePlayer(player);
        return isGranted;
    }
}
