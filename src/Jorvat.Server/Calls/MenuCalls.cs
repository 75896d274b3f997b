using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The answers that a player gives to the menus' questions.</summary>
static class MenuCalls
{
    const int MaxMessageLength = 300;
    const int MaxEmailLength = 320;

    /// <summary>New players are free, and the oldest messages make way for new ones, also those that the host has answered.</summary>
    const double FeedbackPerMinuteOfHome = 4;

    public static void AcceptAgreement(Call call) => call.Player.AcceptedAgreement = true;

    public static void SendFeedback(Call call)
    {
        var (email, message) = (Printable(call.Form["email"]), Printable(call.Form["message"]));
        Refusal.Unless(message.Length is > 0 and <= MaxMessageLength, ErrorCode.InvalidFeedback);
        Refusal.Unless(email.Length <= MaxEmailLength && email.Contains('@'), ErrorCode.InvalidEmail);
        if (call.IsRepeated())
            return;
        Refusal.Unless(call.HomeAllowance.TryTake(Ration.Feedback, FeedbackPerMinuteOfHome, call.Now));
        call.Database.AddFeedback(call.Player.Id, call.Now, email, message);
    }

    public static void AnswerNotification(Call call)
    {
        var player = call.Player;
        var id = call.Form.Id("id");
        if (
            call.Tuning.Notifications.FirstOrDefault(note => note.Id == id && note.IsDueFor(player))
            is not { } notification
        )
            return;

        player.AnsweredNotifications.Add(id);
        if (call.Form["button"] != "Acquire" || notification.Gift == null)
            return;
        foreach (var (consumable, units) in notification.Gift)
            player.AddConsumable(consumable, units);
        call.Report(ProfileParts.Consumables);
    }

    public static void RateGame(Call call)
    {
        var player = call.Player;
        var award = call.Tuning.Options.GameData.RateGame;
        if (award.Enabled && !player.RatedForBonus)
        {
            player.Earn(award.Price);
            player.RatedForBonus = true;
        }
        player.IsGameRated = true;
        call.Report(ProfileParts.Account | ProfileParts.Money);
    }

    /// <summary>The question is asked again only for an award.</summary>
    public static void DeclineRating(Call call)
    {
        call.Player.IsGameRated = true;
        call.Report(ProfileParts.Account);
    }

    /// <summary>The host reads feedback in a terminal, which would obey its control characters.</summary>
    static string Printable(string text) =>
        string.Concat(text.Select(letter => char.IsControl(letter) && letter != '\n' ? ' ' : letter));
}
