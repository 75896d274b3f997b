using Jorvat.Game.Data;
using Jorvat.Game.Squads;

namespace Jorvat.Spares.Squads;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class SquadsMembers
{
    extension(SquadFacade)
    {
        public static double GetMinFuelInSquad() =>
            SquadFacade.Players.Select(member => (double)member.Fuel).Append(ProfileInfo.MaxFuel).Min();

        public static void LeaveSquadWithReason(LeaveReasons reason)
        {
            SquadFacade.SignalLeaving();
            SquadFacade.SquadController?.LeaveSquadWithReason(reason);
        }
    }
}
