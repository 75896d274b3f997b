namespace Jorvat.Game.Analytics;

/// <summary>A new player's first steps, in their order. The numbers are stored.</summary>
public enum OneTimeEvents
{
    FirstStart,
    DownloadedBundles,
    SelectedServer,
    Eula,
}
