namespace Jorvat.Game.Platform;

/// <summary>The platforms, as far as their game services differ.</summary>
public enum ServicePlatform
{
    Other,
    Android,
    IPhone,
    MacOS,
    WebPage,
}
