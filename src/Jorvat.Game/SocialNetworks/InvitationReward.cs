using Jorvat.Game.Analytics;
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Game.SocialNetworks;

/// <summary>The fuel that an invitation earns.</summary>
public static class InvitationReward
{
    public static string LogLine => $"Fuel inreased by {GameData.fuelForInvite} for friends invite";

    /// <summary>Asks for it if it is on offer, and then passes on whether it was granted.</summary>
    public static void Claim(AnalyticsEnums.Action source, Action<bool>? answered = null)
    {
        if (!SocialSettings.IsBonusForInviteAvailable)
            return;
        Manager.FuelForInvite(
            (granted, _) =>
            {
                if (granted)
                    RefillGasTank.Report(source);
                answered?.Invoke(granted);
            }
        );
    }
}
