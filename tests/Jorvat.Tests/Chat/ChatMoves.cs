using Jorvat.Game.Chat;
using Jorvat.Game.Ui;
using Jorvat.Playtest;
using Jorvat.Tests.Scenes;

namespace Jorvat.Tests.Chat;

/// <summary>What a player does and sees in the chat.</summary>
static class ChatMoves
{
    /// <summary>Long enough for an open chat to ask once.</summary>
    public const string Poll = "wait 5.5";

    public static GameClient OpenChat(this GameClient player, string tab)
    {
        if (player.Get(() => GUIPager.ActivePageName) != ChatManager.PageName)
            player.Play("until page MainMenu wait 0.5 click btnChat wait 0.2");
        return player.Play($"click {tab} wait 0.2");
    }

    public static GameClient Say(this GameClient player, string text) =>
        player.Play($"click ChatInput type '{text}' click btnSendMessage wait 0.2");

    /// <summary>The messages and date lines of the room on screen, from the top down.</summary>
    public static string Lines(this GameClient player) =>
        player.Get(() =>
            string.Join(
                '|',
                ChatManager
                    .Instance!.chatController!.currentChatPage!.SceneObject.GetAllBelow<Label>()
                    .Where(label => label.SceneObject.Name is "Text" or "lblDate")
                    .Select(label => label.PlainText)
            )
        );

    public static string Draft(this GameClient player) =>
        player.Get(() => ChatManager.Instance!.chatController!.messageInput.Text);

    /// <summary>Reads the message box and presses one of its buttons.</summary>
    public static string Answer(this GameClient player, string button = "btnOk")
    {
        var text = player.Play("wait 0.2").Get(() => MessageBox.IsShown ? MessageBox.Instance!.textMesh.PlainText : "");
        player.Play($"click {button} wait 0.2");
        return text;
    }

    public static GameClient Fits(this GameClient player)
    {
        Assert.Equal("", string.Join('\n', player.Get(() => ScreenChecks.Faults().ToArray())));
        return player;
    }
}
