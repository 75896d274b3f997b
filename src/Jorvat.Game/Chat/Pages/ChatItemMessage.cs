/*
 * Fills a chat row with a message: its text, time, colours and the objects that mark whose it is.
 * Init first runs the base Init, which sets player and shows his name, then fits the row to its
 * text and chooses the colours. PaintMessage recolours the row by whether it is new, and replaces
 * the colours that Init chose.
 */
using System.Globalization;
using Jorvat.Game.Data;

namespace Jorvat.Game.Chat;

/// <summary>A message under its sender's name. The player's own, and those that name him, stand out.</summary>
public class ChatItemMessage : ChatItem
{
    const int LettersInObjectName = 20;

    public sealed record Decoration(Color NickColor, Color MessageColor);

    public required Label messageLabel;
    public required Label timeMessageLabel;
    public required Sprite splitter;
    public required Decoration ownMessage;
    public required Decoration moderatorMessage;
    public required Decoration newMessage;
    public SceneObject? objectsActivatedForMe;
    public SceneObject? objectsActivatedForOther;
    public SceneObject? objectsActivatedForModerator;

    /// <summary>Shown on an unread row.</summary>
    public SceneObject? unreadMark;

    public Message message { get; private set; } = null!;

    public static bool IsPlayer(int playerID) => playerID == ProfileInfo.profileId;

    /// <summary>
    /// Upper and lower case must match, but part of a word is enough: "Max" is found in "Maximum".
    /// </summary>
    public static bool IsPlayerMentioned(string content) =>
        content.Contains(ProfileInfo.PlayerName, StringComparison.Ordinal);

    public void Init(Message shown)
    {
        Init((message = shown).Sender);
        SceneObject.Name += $": {shown.Content[..Math.Min(shown.Content.Length, LettersInObjectName)]}";
        ShowText(shown.Content.ReplaceLineEndings(" "));
        splitter.SceneObject.IsActive = timeMessageLabel.SceneObject.IsActive = shown.HasTime;
        timeMessageLabel.Text = shown.LocalTime.ToString("HH:mm", CultureInfo.InvariantCulture);

        var isOwn = IsPlayer(player.Id);
        if (isOwn || IsPlayerMentioned(shown.Content))
            Paint(ownMessage);
        // Comes after Paint, so a moderator's name gets his colour even where the message names
        // the player.
        if (shown.IsModerator)
            nameLabel.Color = moderatorMessage.NickColor;
        // The player's own message counts as his even if he is a moderator, so the three
        // conditions never hold together.
        objectsActivatedForMe?.IsActive = isOwn;
        objectsActivatedForModerator?.IsActive = !isOwn && shown.IsModerator;
        objectsActivatedForOther?.IsActive = !isOwn && !shown.IsModerator;
    }

    public void PaintMessage(bool isNewMessage)
    {
        Paint(isNewMessage ? newMessage : new(Color.White, Color.White));
        unreadMark?.IsActive = isNewMessage;
    }

    void Paint(Decoration colors) => (nameLabel.Color, messageLabel.Color) = colors;

    /// <summary>The item grows by the lines beyond the first.</summary>
    void ShowText(string text)
    {
        // Read before the text is set, while the label still has its one-line height. If that is
        // 20 and the new text needs 60, Reshape gets -40.
        var oneLine = messageLabel.Room.Height;
        messageLabel.Text = text;
        layout.Reshape(new(0, oneLine - messageLabel.Room.Height), default);
    }
}
