/*
 * Lays out the window for choosing a server and gives its parts to a ServerChooser. The column for
 * the buttons stays empty here; the chooser receives it together with a template that calls
 * ServerButton. Each button is a ProfileServer with a caption, a ping light and a link to the
 * window's shared note.
 */
using Jorvat.Game.Backend;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Backend;

/// <summary>The window in which the player picks a server, with a button and a ping light for each.</summary>
public static class ServerChooserPage
{
    const float Width = 480;

    public static SceneObject Build()
    {
        // Built ahead of the window because it is used twice: as a line in the window and as the
        // one note that all buttons share.
        var noAnswer = Kit.Paragraph("lblServerNoAnswer", Width, style: Theme.Caption).Tinted(Theme.Gold).Hidden();
        var window = Kit.Window(
                "Window",
                Kit.Title("lblChooseServer"),
                Kit.Column().Named("Servers").As(out var buttons),
                noAnswer,
                Kit.Paragraph("lblChooseServerHint", Width, style: Theme.Caption)
            )
            .Dock(Anchor.MiddleLeft, 140, -40)
            .Hidden();
        return Kit.Page("ServerChooser", window)
            .SceneObject.With(
                new ServerChooser
                {
                    wrapper = window.SceneObject,
                    buttons = buttons,
                    buttonTemplate = new(() => ServerButton(noAnswer.SceneObject)),
                }
            );
    }

    /// <summary>A server that stands alone is no region to the player, so its caption has keys of its own.</summary>
    static string CaptionKey =>
        Manager.Instance.GetAvailableServers() switch
        {
            [var only] => new Uri(only.Url).IsLoopback ? "lblLocalServer" : "lblOnlyServer",
            _ => "lblServer",
        };

    static ProfileServer ServerButton(SceneObject noAnswerNote)
    {
        // The key is worked out for each button from the servers available at that moment. A
        // single server gives lblLocalServer if its URL is a loopback one, otherwise
        // lblOnlyServer; none or several give lblServer.
        var caption = Kit.Text(CaptionKey, style: Theme.Heading).Shadowed();
        var light = Kit.Icon("circle", 18);
        // The light, 18 wide, sits on a dark disc of 28, which keeps its colour apart from the
        // button's.
        var item = Kit.Sprite("button_main", Width, 84)
            .Named("btnServer")
            .Holding(
                caption.Stretch(72, 4),
                Kit.Icon("circle", 28).Tinted(Theme.Night).Holding(light).Dock(Anchor.MiddleRight, Theme.Margin)
            )
            .Pressable();
        // PingIndicator receives these by position, so their order may change only together with
        // its code.
        var states = light.Tints(Theme.Faint, Theme.Green, Theme.Gold, Theme.Red);
        return item.SceneObject.Add(
            new ProfileServer
            {
                serverName = caption,
                noAnswerNote = noAnswerNote,
                button = item.Activatable(),
                pingIndicator = light.SceneObject.Add(new PingIndicator { states = states }),
            }
        );
    }
}
