using Jorvat.Game.Backend;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Ui;

/// <summary>Tells the player that what he asked for was refused, or that nobody knows.</summary>
public static class CallFailure
{
    /// <param name="refusalKey">The text for a refusal, where it has only one meaning.</param>
    public static void Tell(Response answer, string? refusalKey = null)
    {
        // The answer may come between two scenes, or for a player who has left.
        if (MessageBox.Instance is not { } box || !answer.IsOwn)
            return;
        var text = TextFor(answer, refusalKey);
        // One step of the player may take several calls, and all can fail together.
        if (box.data?.text != text)
            MessageBox.Show(MessageBox.Type.Info, text);
    }

    /// <summary>For how long the refusal holds, from a minute on in whole minutes; null where time does not lift it.</summary>
    public static string? WaitAfter(Response answer) =>
        answer.Prefs.ValueInt("wait") switch
        {
            <= 0 => null,
            < 60 and var seconds => $"{seconds} {Localizer.GetText("TimeSeconds")}",
            var seconds => Clock.GetTimerString((seconds + 59) / 60 * 60, trimmedResult: true),
        };

    static string TextFor(Response answer, string? refusalKey) =>
        answer.IsUnanswered ? Localizer.GetText("RequestUnanswered")
        : refusalKey is null ? Manager.LocalizeServerErrCode(answer.ServerError)
        : Localizer.GetText(refusalKey);
}
