namespace Jorvat.Game.Analytics;

/// <summary>
/// Reports the choice of server from the loading scene, once that server has sent the profile: before, the player's
/// level is unknown. A whole <see cref="AnalyticsDispatcher"/> there would take the loading of the profile for a level-up.
/// </summary>
public sealed class ServerChoiceReporter : Component
{
    bool isDue;

    protected override void OnCreated()
    {
        this.Listen(EventId.ProfileServerChoosed, () => isDue = true);
        this.Listen(EventId.ApplyLoadedData, Report);
    }

    void Report()
    {
        if (isDue)
            AnalyticsDispatcher.OnServerChosen();
        isDue = false;
    }
}
