using System.Net.Mail;
using System.Text.RegularExpressions;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>A player's name, and the account that carries a player to another computer.</summary>
static partial class AccountCalls
{
    const int MaxEmailLength = 320;
    const int PasswordTriesPerMinute = 1;
    const int PasswordTriesPerMinuteOfHome = 4;
    const int LongestNickName = 14;

    /// <summary>Two to fourteen letters, digits and plain marks. The caret is out: it starts a colour code in a label.</summary>
    [GeneratedRegex($$"""^(?:{{Letters.Visible}}|[ _.,'!-]){2,14}\z""")]
    private static partial Regex NickName { get; }

    public static void Register(Call call)
    {
        var email = EmailOf(call.Form);
        Refusal.Unless(
            email.Length <= MaxEmailLength
                && MailAddress.TryCreate(email, out var address)
                && address.Address == email
                && !email.Any(char.IsControl),
            ErrorCode.InvalidEmail
        );
        CountPasswordTry(call);
        call.ContinueAfter(call.Backend.Passwords.Create, OpenAccount);
    }

    public static void LogIn(Call call)
    {
        CountPasswordTry(call);
        var account = call.Database.FindAccount(EmailOf(call.Form));
        var password = call.Form["password"];
        string?[] hashes = [.. account?.Offers ?? [], account?.Password];
        call.ContinueAfter(
            () => Array.Find(hashes, hash => call.Backend.Passwords.Match(password, hash)),
            EnterAccount
        );
    }

    /// <summary>The first name is free.</summary>
    public static void ChangeNickName(Call call)
    {
        var player = call.Player;
        var nick = call.Form["nick"].Trim();
        Refusal.Unless(NickName.IsMatch(nick) && nick.Any(char.IsLetterOrDigit), ErrorCode.InvalidNickname);
        nick = new Namesakes(call.Database, player, LongestNickName).Distinguish(nick);
        if (player.NickEntered && nick != player.NickName)
            player.Pay(call.Tuning.Options.GameData.ChangeNickPrice);
        player.NickName = nick;
        player.NickEntered = true;
        call.Report(ProfileParts.Name | ProfileParts.Money);
    }

    public static void RejectNickName(Call call)
    {
        call.Player.NickRejected = true;
        call.Report(ProfileParts.Name);
    }

    /// <summary>For the first address that the player's browser is started with.</summary>
    public static void IssuePageTicket(Call call) =>
        call.Answer["ticket"] = call.Database.IssueTicket(call.Player.Id, call.Now);

    public static string EmailOf(FormFields form) => form["email"].Trim().ToLowerInvariant();

    static Account AccountOf(Call call) =>
        call.Database.FindAccount(EmailOf(call.Form)) ?? throw new Refusal(ErrorCode.NotRegistered);

    /// <summary>
    /// Tries count against the caller and not the account, or anybody could lock its owner out. They are counted before
    /// anything is said of the address, or anybody could ask which ones are registered. New players are free, so those
    /// behind one computer's address also share a ration.
    /// </summary>
    static void CountPasswordTry(Call call) =>
        Refusal.Unless(
            call.Player.Allowance.TryTake(Ration.PasswordTries, PasswordTriesPerMinute, call.Now)
                && call.HomeAllowance.TryTake(Ration.PasswordTries, PasswordTriesPerMinuteOfHome, call.Now)
        );

    static void OpenAccount(Call call, (string Password, string Hash) secret)
    {
        var email = EmailOf(call.Form);
        Refusal.Unless(call.Database.FindAccount(email) == null, ErrorCode.EmailTaken);
        var account = new Account
        {
            Player = call.Player.Id,
            Email = email,
            Password = secret.Hash,
        };
        call.Database.SaveAccount(account);
        call.Backend.Outbox.SendPassword(account, secret.Password);
        call.Player.Email = email;
        call.Report(ProfileParts.Account);
    }

    /// <summary>
    /// Opens a session of the account's player, and turns the caller's computer over to him. The old session stays the
    /// former player's: his orders may still be on their way, and he plays on if this answer is lost.
    /// </summary>
    static void EnterAccount(Call call, string? provenHash)
    {
        var account = AccountOf(call);
        Refusal.Unless(
            provenHash != null && (provenHash == account.Password || account.Offers.Contains(provenHash)),
            ErrorCode.WrongPassword
        );
        if (provenHash != account.Password)
        {
            call.Database.SaveAccount(account with { Password = provenHash, Offered = null });
            call.Database.SignOutEverywhere(account.Player, exceptToken: call.Form["token"]);
            // The last letter holds the newest offer.
            if (provenHash != account.Offers[0])
                call.Backend.Outbox.Withdraw(account);
        }

        // The player who is left behind may just have been handed a week's prizes.
        var former = call.Player.Id;
        call.Database.SavePlayer(call.Player);
        call.ActAs(call.Database.LoadPlayer(account.Player));
        call.Answer["token"] = call.Database.OpenSession(account.Player, call.Now);
        call.Answer["device"] = call.Database.AddDevice(account.Player);
        call.ReportWholeProfile();
        // The game's own goodbye to the squad already speaks for the new player.
        if (former != account.Player)
            call.Platoons.Remove(former);
    }
}
