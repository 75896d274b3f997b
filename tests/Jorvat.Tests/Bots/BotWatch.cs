/*
 * Samples the bots of the running battle four times a second and counts kills and taken bonuses as
 * their events arrive. Start sets both going, and Look then updates one record per bot. The lists
 * of bots that never moved or never fired are drawn from those records when a test asks for them,
 * while the longest idle time is kept up to date by Look.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Tests.Bots;

/// <summary>Inside a client: keeps the record of what the bots of a battle have done.</summary>
public static class BotWatch
{
    const float StandingRadius = 2;

    static readonly Dictionary<int, Record> Records = [];

    public static int Kills { get; private set; }
    public static int BonusesTaken { get; private set; }
    public static IEnumerable<VehicleController> Bots =>
        BattleController.allVehicles.Values.Where(vehicle => vehicle.IsBot);

    /// <summary>The longest time that a living bot has stood about without fighting, and where.</summary>
    public static (float Seconds, string Where) LongestIdle { get; private set; } = (0, "");

    /// <summary>
    /// Each spot lies more than 2 from the one before, so trembling in place adds nothing, and ten
    /// spots are needed to count as moving. A bot that Look has not met yet is not listed.
    /// </summary>
    public static int[] NeverMoved => [.. Records.Where(bot => bot.Value.Spots < 10).Select(bot => bot.Key)];
    public static int[] NeverFired => [.. Records.Where(bot => !bot.Value.HasFired).Select(bot => bot.Key)];

    /// <summary>
    /// Call it once per client: a second call would listen again and count each kill twice.
    /// </summary>
    public static void Start()
    {
        var events = new EventSubscriptions();
        events.Listen(EventId.TankKilled, (Kill _) => Kills++);
        events.Listen(
            EventId.TryingTakeItem,
            (BonusTouch touch) => BonusesTaken += BotDispatcher.IsBotId(touch.Taker) ? 1 : 0
        );
        Timers.Every(0.25f, Look);
    }

    static void Look()
    {
        foreach (var bot in Bots)
        {
            if (!Records.TryGetValue(bot.data.playerId, out var record))
                Records[bot.data.playerId] = record = new() { Since = Time.Now };
            // A reloading weapon is the sign of a recent shot. HasFired also wants the target to
            // be aimed at in that moment, and once true it stays so.
            var isReloading = bot.IsAvailable && bot.WeaponReloadingProgress < 1;
            var hasMoved = Vector3.Distance(bot.SceneObject.Position, record.Spot) > StandingRadius;
            record.HasFired |= isReloading && bot.BotAI!.BotTargetAimed;
            record.Spots += hasMoved ? 1 : 0;
            // Moving, reloading and being out of action all restart the clock, so the time a bot
            // spends destroyed is not idle time.
            if (hasMoved || isReloading || !bot.IsAvailable)
            {
                record.Spot = bot.SceneObject.Position;
                record.Since = Time.Now;
            }
            if (Time.Now - record.Since > LongestIdle.Seconds)
                LongestIdle = (Time.Now - record.Since, Describe(bot));
        }
    }

    static string Describe(VehicleController bot) =>
        $"{bot.SceneObject.Name} at {bot.SceneObject.Position:0} in {bot.BotAI!.CurrentState.GetType().Name}, "
        + $"steering {bot.XAxisControl:0.00}, throttle {bot.YAxisControl:0.00}, target {bot.BotAI.Target?.data.playerId}, "
        + $"{((TankBotAI)bot.BotAI).Path.Corners.Count} corners, nearest at {bot.BotAI.ClosestVehicle?.SceneObject.Position:0}";

    sealed class Record
    {
        public Vector3 Spot;
        public float Since;
        public int Spots;
        public bool HasFired;
    }
}
