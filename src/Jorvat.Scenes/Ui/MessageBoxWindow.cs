/*
 * Builds one dialog that holds both a lone OK button and a No/Yes row, and gives the MessageBox
 * component the text, the wrapper and either set of buttons.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Scenes.Ui;

/// <summary>The modal message box, of which every scene has one.</summary>
public static class MessageBoxWindow
{
    public static SceneObject Build()
    {
        var text = Kit.Text("Message").Wrapped(720);
        // Order matters: index 0 stands alone as OK, and the rest form the question row.
        UiItem[] buttons = [Kit.MainButton("btnOk"), Kit.Button("btnNo"), Kit.MainButton("btnYes")];
        var question = Kit.Row(buttons[1..]).Named("Question");
        var wrapper = Kit.Dialog("Wrapper", text, buttons[0], question).OnLayer(DrawLayer.Message);
        var box = Kit.Group("MessageBox", wrapper)
            .Add(
                new MessageBox
                {
                    textMesh = text,
                    okButton = buttons[0].SceneObject,
                    question = question.SceneObject,
                    wrapper = wrapper.SceneObject,
                }
            );
        // The handler belongs to the box, so the buttons are subscribed only once it exists.
        foreach (var button in buttons)
            button.ItemClicked += box.OnButtonPushed;
        return box.SceneObject.With(new MissingBrowserNotice());
    }
}
