/*
 * Grants what a watched advert earns, chosen by the form's screen field: the current vehicle's
 * module delivery is completed, or the last battle's income is paid once more. Both paths check
 * their condition before they change anything, and end by reporting the profile parts they
 * touched.
 */
using Jorvat.Server.Battles;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>What a watched advert earns.</summary>
static class AdvertCalls
{
    public static void Reward(Call call)
    {
        switch (call.Form["screen"])
        {
            case "delivery":
                DeliverModule(call);
                break;
            case "afterBattle":
                DoubleLastBattle(call);
                break;
            default:
                throw new Refusal();
        }
    }

    static void DeliverModule(Call call)
    {
        var vehicle = call.Player.Vehicle(call.Player.CurrentVehicle);
        // Only the tail of a delivery can be skipped: with a limit of 600 seconds, 600 left passes
        // and 601 is refused.
        Refusal.Unless(
            vehicle.ModuleReadyTime - call.Now.Stamp <= call.Tuning.Store.AdvertDeliverySeconds,
            ErrorCode.AdvertTooEarly
        );
        vehicle.CompleteDelivery();
        call.Report(ProfileParts.Vehicles);
    }

    static void DoubleLastBattle(Call call)
    {
        // A running battle has no income yet, so the claim goes to the remainder of the one before
        // it, kept in Undoubled. With neither, last is null and is refused below.
        var last = call.Player.Battle is { Outcome: null } running ? running.Undoubled : call.Player.Battle;
        if (last is not { CanBeDoubled: true, Outcome: { } outcome } battle)
            throw new Refusal(ErrorCode.AdvertAlreadyRewarded);
        battle.CanBeDoubled = false;
        // The second payment draws on the allowance again and may come out smaller than the
        // outcome, so the answer shows what was paid.
        var paid = BattleSettlement.PayAgain(call, battle, outcome);
        call.Answer["paid"] = new
        {
            SilverBase = paid.Silver,
            SilverVIP = paid.VipSilver,
            ExperienceBase = paid.Experience,
            ExperienceVIP = paid.VipExperience,
        };
        call.Report(ProfileParts.Money | ProfileParts.Experience | ProfileParts.Adverts);
    }
}
