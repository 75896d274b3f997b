// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Data.Profile;

/// <summary>The player's profile.</summary>
public static partial class ProfileInfo
{
    public enum PriceCurrency
    {
        Silver,
        Gold,
    }

    public sealed record Price(int value, PriceCurrency currency);

    public static int Level => 1;
    public static bool IsPlayerVip => false;
}
