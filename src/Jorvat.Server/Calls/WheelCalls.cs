/*
 * Runs the wheel as two calls joined by WheelPrizeWaits: Roll draws a sector and sets the flag,
 * and Reward clears it and hands out that sector's prize. While the flag is set Roll draws nothing
 * new, and while it is clear Reward gives nothing, so a call repeated at once brings no second
 * spin or prize.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>The wheel of fortune. A rolled prize is kept until it is collected, so a lost answer costs no spin.</summary>
static class WheelCalls
{
    /// <summary>The client's clock may be this many seconds ahead.</summary>
    const int Leeway = 3;

    public static void Roll(Call call)
    {
        var player = call.Player;
        var wheel = call.Tuning.Options.WheelOfFortune;
        call.Report(ProfileParts.Wheel | ProfileParts.Money);
        if (player.WheelPrizeWaits)
            return;

        // With NextSpin at 1000, a stamp of 997 passes because 997 + 3 reaches it, and 996 is
        // refused.
        Refusal.Unless(player.Today.Spins < wheel.Attempts && call.Now.Stamp + Leeway >= player.Today.NextSpin);
        player.Today.Spins++;
        player.Today.NextSpin = (long)call.Now.Stamp + wheel.PauseSeconds;
        player.WheelSector = wheel.Draw(call.Random).Sector;
        player.WheelPrizeWaits = player.ClientCopyIsStale = true;
    }

    public static void Reward(Call call)
    {
        var player = call.Player;
        call.Report(ProfileParts.Money | ProfileParts.Consumables | ProfileParts.Vehicles | ProfileParts.Wheel);
        if (!player.WheelPrizeWaits)
            return;

        player.WheelPrizeWaits = false;
        // Sector 1 reads index 0. The prize is looked up now and not at the roll, so reordering
        // the sectors changes a prize that still waits.
        var prize = call.Tuning.Options.WheelOfFortune.Sectors[player.WheelSector - 1];
        if (prize.Money is { } money)
            player.Earn(money);
        if (prize.Consumable is { } supply)
            player.AddConsumable(supply.Id, supply.Amount);
        Lend(call, PaintKind.Camouflage, prize.Camouflage);
        Lend(call, PaintKind.Decal, prize.Decal);
    }

    static void Lend(Call call, PaintKind kind, WheelRules.Loan? loan)
    {
        // Dividing by 3600.0 keeps fractions: a lifetime of 5400 is lent as 1.5.
        if (loan != null)
            call.Player.Vehicle(call.Player.CurrentVehicle).Lend(kind, loan.Id, loan.Lifetime / 3600.0, call.Now);
    }
}
