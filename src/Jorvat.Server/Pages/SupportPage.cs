/*
 * Shows a player his letters to the host with their answers. WebSite calls Show for a known
 * player, inside the visit's transaction; it loads the letters, marks their answers as read and
 * builds one article for each letter.
 */
using System.Globalization;
using Jorvat.Server.Players;
using Jorvat.Server.Storage;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Pages;

/// <summary>What a player has written to the host, and the answers. To be shown them is to have read them.</summary>
static class SupportPage
{
    public const string Path = "/public/profile/feedback";

    public static WireAnswer Show(Database database, PageVisit visit, PlayerState player)
    {
        var letters = database.FeedbackOf(player.Id);
        database.MarkAnswersRead(player.Id);
        var title = visit.Say("Support", "Поддержка");
        return visit.Page(
            title,
            $"""
            <h1>{title}</h1>
            <p>{visit.Say(
                "The feedback form in the game writes to whoever runs this server. You find the answers here.",
                "Форма обратной связи в игре отправит сообщение владельцу этого сервера. Ответы появятся здесь."
            )}</p>
            {letters.Select(letter => Show(letter, visit))}
            """
        );
    }

    static Html Show(Feedback letter, PageVisit visit) =>
        $"""
            <article>
            <small class="soft">{DayOf(letter)}</small>
            <p>{letter.Message}</p>
            {(letter.Answer == "" ? NoAnswer(visit) : Answer(letter))}
            </article>
            """;

    /// <summary>
    /// The answer fills its hole as a plain string, so Html encodes any markup in it.
    /// </summary>
    static Html Answer(Feedback letter) => $"""<p class="answer">{letter.Answer}</p>""";

    static Html NoAnswer(PageVisit visit) =>
        $"""<p class="soft">{visit.Say("No answer yet.", "Ответа пока нет.")}</p>""";

    /// <summary>
    /// Sent counts Unix seconds, and the day is that of UTC rather than of the player's own zone:
    /// 86400 gives 1970-01-02.
    /// </summary>
    static string DayOf(Feedback letter) =>
        DateTimeOffset.FromUnixTimeSeconds(letter.Sent).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
}
