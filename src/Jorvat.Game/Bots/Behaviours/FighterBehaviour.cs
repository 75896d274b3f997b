/*
 * Leaves target choice to the inherited TargetWeakestOrClosest and adds a polling routine that
 * puts the bot into its stop state when its gun is on the target. CheckingIfTargetAimed does
 * nothing until it is run as a routine; it then tests twice a second and ends at the first test
 * that finds IsInCharge false.
 */
namespace Jorvat.Game.Bots;

/// <summary>Picks on the weakest enemy, and stops to shoot once it has him in its sights.</summary>
public sealed class FighterBehaviour(BotAI botAI) : BotBehaviour(botAI, "FighterBotSettings")
{
    const float AimCheckPeriod = 0.5f;
    const string Place = "FighterBehaviour.CheckingIfTargetAimed()";

    public override void FindTarget() => TargetWeakestOrClosest();

    public IEnumerator CheckingIfTargetAimed()
    {
        while (IsInCharge)
        {
            StopIfTargetAimed();
            yield return Wait.Seconds(AimCheckPeriod);
        }
    }

    void StopIfTargetAimed()
    {
        try
        {
            // BotTargetAimed alone does not say whom the gun is on, so the vehicle's own Target
            // must also be the one the AI chose. Otherwise the bot would halt for somebody it is
            // not hunting.
            if (BotAI.BotTargetAimed && BotAI.Target == BotAI.ThisVehicle.Target)
                BotAI.SetState(BotAI.StopState, saveCurrentState: true);
        }
        catch (NullReferenceException failure)
        {
            throw new NullReferenceException(
                $"NullReferenceException in {Place}: \nMessage: {failure.Message}, \nSource: {failure.Source},"
                    + $" \nBotAI.BotTargetAimed = {BotAI.BotTargetAimed}, \nBotAI.Target == null {BotAI.Target is null},"
                    + $" \nBotAI.ThisVehicle.Target == null {BotAI.ThisVehicle.Target == null},"
                    + $" \nBotAI.CurrentState == null {BotAI.CurrentState is null}, \nBotAI.StopState == null {BotAI.StopState is null}"
            );
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException(
                $"Exception in {Place}: \nMessage: {failure.Message}, \nSource: {failure.Source}, \nStackTrace: {failure.StackTrace}"
            );
        }
    }
}
