using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The chat's message boxes, which name a player or a clan. Any box closes the chat.</summary>
public static class ChatNotice
{
    /// <summary>An answer that arrives after the hangar was left is not told.</summary>
    public static void Tell(string textKey, Player about, string? detail = null)
    {
        if (ChatManager.Instance != null)
            MessageBox.Show(MessageBox.Type.Info, Text(textKey, about, detail));
    }

    public static void Ask(string textKey, Player about, Action<Player> agreed) =>
        MessageBox.Show(
            MessageBox.Type.Question,
            Text(textKey, about),
            answer =>
            {
                if (answer == MessageBox.Answer.Yes)
                    agreed(about);
            }
        );

    static string Text(string key, Player about, string? detail = null) =>
        Localizer.GetText(key, ColourCodes.Escape(about.NickName), detail);
}
