// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Ui.Dialogs;

/// <summary>The queue of modal boxes.</summary>
public sealed class MessageBox : Component
{
    public enum Type
    {
        Question,
        Info,
        Hard,
        Critical,
    }

    public enum Answer
    {
        Uncertain,
        No,
        Yes,
    }

    public static Queue<(Type Type, string Text, Action<Answer>? OnAnswer)> Waiting { get; } = [];

    public static void Show(Type type, string text, Action<Answer>? answerCallback = null, int serverMessageId = -1) =>
        Waiting.Enqueue((type, text, answerCallback));

    public static void Show(Type type, string text, Action callback, int serverMessageId = -1) =>
        Show(type, text, _ => callback(), serverMessageId);
}
