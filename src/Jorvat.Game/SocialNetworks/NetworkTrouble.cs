using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Tells the player that a social network has failed him.</summary>
public static class NetworkTrouble
{
    /// <param name="then">Runs once the message is closed, or has gone with its scene.</param>
    public static void Tell(Action? then = null)
    {
        if (MessageBox.Instance is not null)
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("msgNetworkFailed"));
        if (then is not null)
            RoutineHelper.Start(AfterMessage(then));
    }

    static IEnumerator AfterMessage(Action then)
    {
        yield return Wait.While(() => MessageBox.IsShown);
        then();
    }
}
