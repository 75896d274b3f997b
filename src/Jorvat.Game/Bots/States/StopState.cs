/*
 * Halts the tank and hands over to a routine that only turns the turret, so the zeroed controls
 * stay at zero. Movement, path planning and the stuck check are paused, since standing still is
 * intended here. The searches for a target and for a one-shot enemy are resumed. A failure on
 * entry is thrown again with more detail.
 */
namespace Jorvat.Game.Bots;

/// <summary>Stands still and shoots.</summary>
public sealed class StopState(BotAI ai) : BotState(ai)
{
    public override void OnStart()
    {
        try
        {
            base.OnStart();
            botAI.StopVehicle();
            Arrange(
                botAI.StopStateUpdating,
                paused:
                [
                    botAI.GettingClosestBonusController,
                    botAI.GettingClosestVehicleController,
                    botAI.CheckingIfStuckController,
                    botAI.FindingPositionController,
                    botAI.PathUpdatingController,
                ]
            );
        }
        catch (NullReferenceException failure)
        {
            // The first exception is kept as the inner one, so its own stack trace survives.
            throw new NullReferenceException(Diagnose(failure), failure);
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"{failure.Message}\n{failure.StackTrace}", failure);
        }
    }

    /// <summary>
    /// True after a name means that it is null, also for the three labels without "== null". The
    /// conditional access lets the report be built even when botAI itself is null.
    /// </summary>
    string Diagnose(Exception failure) =>
        $"NullReferenceException in StopState.OnStart(): \nMessage: {failure.Message}, \nSource: {failure.Source},"
        + $" \nbotAI == null: {botAI is null},"
        + $" \nbotAI.GettingClosestBonusController == null: {botAI?.GettingClosestBonusController is null},"
        + $" \nbotAI.GettingClosestVehicleController == null: {botAI?.GettingClosestVehicleController is null},"
        + $" \nbotAI.FindingOneShotEnemyController == null: {botAI?.FindingOneShotEnemyController is null},"
        + $" \nbotAI.CheckingIfStuckController == null: {botAI?.CheckingIfStuckController is null},"
        + $" \nbotAI.FindTargetController: {botAI?.FindTargetController is null},"
        + $" \nbotAI.FindingPositionController == null: {botAI?.FindingPositionController is null},"
        + $" \nbotAI.PathUpdatingController: {botAI?.PathUpdatingController is null},"
        + $" \nbotAI.AimingController == null: {botAI?.AimingController is null},"
        + $" \nbotAI.ShootingController: {botAI?.ShootingController is null}";
}
