using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>After a lost call, saves again and again until the backend is back, and tells the player once.</summary>
public sealed class OutageWatch : Component
{
    /// <summary>Seconds between two tries.</summary>
    const float RetryInterval = 5;

    bool hasTold;

    protected override void OnStarted() =>
        CallRepeating(RetryInterval, RetryInterval, () => ProfileInfo.CatchUp(OnAnswer));

    /// <summary>Tells of a lost connection for as long as it is true.</summary>
    public static IEnumerator TellUntilAnswered()
    {
        var isLost = true;
        MessageBox.Show(new(MessageBox.Type.Info, Localizer.GetText("RelayDisconnect")) { isStillTrue = () => isLost });
        yield return AwaitAnswer();
        isLost = false;
    }

    /// <summary>Goes on until a backend that has fallen silent answers again.</summary>
    static IEnumerator AwaitAnswer()
    {
        var hasAnswered = false;
        while (!hasAnswered)
        {
            yield return Wait.Seconds(RetryInterval);
            yield return Manager.Instance.CreateQuery("/tournament/info").Call(Note, Note);
        }

        void Note(Response answer) => hasAnswered = !answer.IsUnanswered;
    }

    void OnAnswer(Response response, bool saved)
    {
        if (!response.IsUnanswered)
            hasTold = false;
        // A box would take the splash away.
        else if (!hasTold && !IsDestroyed && !KorvixSplashScreen.IsShowed)
        {
            hasTold = true;
            if (!MessageBox.IsShown)
                MessageBox.Show(
                    new(MessageBox.Type.Info, Localizer.GetText("SaveUnanswered")) { isStillTrue = () => hasTold }
                );
        }
    }
}
