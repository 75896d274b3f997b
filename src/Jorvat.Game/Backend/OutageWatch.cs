namespace Jorvat.Game.Backend;

/// <summary>In the hangar, tells the player of a lost save, and saves again until the backend is back.</summary>
public sealed class OutageWatch : Component
{
    /// <summary>Seconds between two tries.</summary>
    const float RetryInterval = 5;

    bool hasTold;

    protected override void OnStarted() => CallRepeating(RetryInterval, RetryInterval, Check);

    void Check()
    {
        // A box would take the splash away.
        if (KorvixSplashScreen.IsShowed)
            return;
        if (!ProfileInfo.IsSaveLost)
            hasTold = false;
        else if (!hasTold && !MessageBox.IsShown)
        {
            hasTold = true;
            MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("SaveUnanswered"));
        }
        ProfileInfo.CatchUp();
    }
}
