namespace Jorvat.Game.Economy;

/// <summary>The stores at which a product can have an id of its own.</summary>
public enum Store
{
    GooglePlay,
    MacAppStore,
    AppleAppStore,
    WindowsStore,
    AmazonApps,
    MailRuStore,
}
