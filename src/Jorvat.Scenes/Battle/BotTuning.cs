using Jorvat.Game.Bots;

namespace Jorvat.Scenes.Battle;

/// <summary>
/// The tuning of the four bot behaviours. They differ mostly in how fast they shoot and how far they stray. Straying for
/// bonuses keeps them from driving into one heap. They choose a target seldom, so that whoever appears can look round.
/// </summary>
static class BotTuning
{
    static BotSettings Shared =>
        new()
        {
            clearWaypointSqrDistance = 9,
            stuckAngle = 20,
            stuckVelocitySqrMagnitude = 2,
            timesToStuck = new(1.5f, 2.5f),
            timesToMoveBack = new(0.8f, 1.6f),
            moveBackSpeeds = new(0.7f, 1),
            pathUpdateDelays = new(1, 1.6f),
            findingPosDelays = new(10, 16),
            findingTargetDelays = new(3, 5),
            gettingClosestVehicleDelay = new(0.4f, 0.7f),
            targetPreferenceDelays = new(15, 30),
            gettingClosestBonusDelays = new(4, 7),
            revengeDelays = new(0.5f, 1.5f),
            revengeTimes = new(5, 8),
            broForgivenessTimeout = new(15, 25),
        };

    public static void Register()
    {
        Add("TargetBotSettings", () => Shared with { fireDelays = new(0.9f, 1.6f), bonusSeekingRadius = new(45, 65) });
        Add("FighterBotSettings", () => Shared with { fireDelays = new(0.6f, 1.2f), bonusSeekingRadius = new(45, 65) });
        Add(
            "AgressorBotSettings",
            () =>
                Shared with
                {
                    fireDelays = new(0.2f, 0.6f),
                    bonusSeekingRadius = new(6, 12),
                    findingPosDelays = new(3, 5),
                }
        );
        // It leaves the bonuses to the pupil and bears no grudge. Every few seconds it takes itself for stuck and backs off
        // slowly, so that somebody who has never aimed before can hit it.
        Add(
            "TutorialBotSettings",
            () =>
                Shared with
                {
                    findingPosDelays = new(8, 12),
                    targetBotRevengeChance = 0,
                    timesToStuck = new(5, 7),
                    stuckVelocitySqrMagnitude = float.PositiveInfinity,
                    stuckAngle = 360,
                    timesToMoveBack = new(2.5f, 3.5f),
                    moveBackSpeeds = new(0.1f, 0.2f),
                }
        );
    }

    static void Add(string asset, Func<BotSettings> make) => Resources.Register(BotSettings.PathOf(asset), make);
}
