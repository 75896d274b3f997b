namespace Jorvat.Game.SocialNetworks;

/// <summary>How a service's start-up ended.</summary>
public enum SocialInitializationState
{
    Success,
    Error,
}
