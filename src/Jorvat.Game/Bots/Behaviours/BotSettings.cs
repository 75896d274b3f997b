using Jorvat.Game.Battle;

namespace Jorvat.Game.Bots;

/// <summary>The tuning of one bot behaviour. Times are in seconds.</summary>
public sealed record BotSettings
{
    public float clearWaypointSqrDistance = 1;

    /// <summary>A bot that between two checks has turned fewer degrees than this, and moved too little, is stuck.</summary>
    public float stuckAngle;
    public float stuckVelocitySqrMagnitude = 2;
    public ParamsRange timesToStuck;
    public ParamsRange timesToMoveBack;
    public ParamsRange moveBackSpeeds;

    public ParamsRange pathUpdateDelays;
    public ParamsRange findingPosDelays;
    public ParamsRange findingTargetDelays;
    public ParamsRange gettingClosestVehicleDelay;
    public ParamsRange targetPreferenceDelays;
    public ParamsRange changingBehaviourDelays = new(40, 60);

    /// <summary>The turret stands still this long before a shot, which lets a moving enemy get away.</summary>
    public ParamsRange fireDelays;

    /// <summary>In per cent.</summary>
    public float targetBotRevengeChance = 85;
    public ParamsRange revengeDelays;
    public ParamsRange revengeTimes;
    public ParamsRange revengeFindingPosDelays = new(4, 8);
    public ParamsRange broForgivenessTimeout;

    public ParamsRange bonusSeekingRadius;
    public ParamsRange gettingClosestBonusDelays = new(3, 8);

    public ParamsRange findingOneShotEnemyDelays = new(5, 10);
    public float oneShotTargetCheckDistance = 20;

    public float OneShotTargetCheckSqrDistance => oneShotTargetCheckDistance * oneShotTargetCheckDistance;

    public static string PathOf(string asset) => $"{GameManager.CurrentResourcesFolder}/DataAssets/BotSettings/{asset}";
}
