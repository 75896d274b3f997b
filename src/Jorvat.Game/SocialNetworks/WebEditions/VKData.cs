/*
 * Holds the player's VK profile and shortens his name for display.
 */
namespace Jorvat.Game.SocialNetworks;

/// <summary>The player's profile on VK.</summary>
public sealed record VKData(string ViewerId, string FirstName, string LastName, string Photo)
{
    const int LongestName = 20;

    /// <summary>
    /// A name of 23 characters becomes its first 17 and three dots, 20 in all; one of exactly 20
    /// stays whole.
    /// </summary>
    public string FormatName =>
        $"{FirstName} {LastName}" is var name && name.Length > LongestName ? $"{name[..(LongestName - 3)]}..." : name;
}
