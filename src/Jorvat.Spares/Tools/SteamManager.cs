namespace Jorvat.Spares.Tools;

/// <summary>Answers for a desktop store that this client is not linked to.</summary>
public sealed class SteamManager : Component
{
    public static bool Initialized => false;
}
