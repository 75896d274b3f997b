using Jorvat.Game.Backend;

namespace Jorvat.Game.Ui;

/// <summary>Tells the player that what he asked for was refused, or that nobody knows.</summary>
public static class CallFailure
{
    /// <param name="refusalKey">The text for a refusal, where it has only one meaning.</param>
    public static void Tell(Response answer, string? refusalKey = null, Action? closed = null)
    {
        // The answer may come between two scenes, or for a player who has left.
        if (MessageBox.Instance != null && answer.IsOwn)
            MessageBox.Show(MessageBox.Type.Info, TextFor(answer, refusalKey), () => closed?.Invoke());
    }

    static string TextFor(Response answer, string? refusalKey) =>
        answer.IsUnanswered ? Localizer.GetText("RequestUnanswered")
        : refusalKey is null ? Manager.LocalizeServerErrCode(answer.ServerError)
        : Localizer.GetText(refusalKey);
}
