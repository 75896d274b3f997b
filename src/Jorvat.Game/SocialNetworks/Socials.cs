namespace Jorvat.Game.SocialNetworks;

/// <summary>Marker types that name social services.</summary>
public static partial class Socials
{
    /// <summary>Stands for every service at once.</summary>
    public sealed class All;
}
