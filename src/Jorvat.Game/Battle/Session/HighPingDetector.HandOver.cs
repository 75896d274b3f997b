/*
 * Publishes this client's round-trip time as properties of its player and, while it is master,
 * hands the role to a ready player with a better line. HandOver applies two rules on each enabled
 * pass: ApplyMaxPingRule reacts to an unbroken run of high samples, ApplyAverageRule to a whole
 * averaging period. Both search with FindPlayerWithMinPing and pass the role through
 * SwitchMasterFromMe. They share the list pings, which the first rule empties when its run is
 * complete.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;

namespace Jorvat.Game.Battle;

// Every client publishes its ping, and a master gives his role to a player whose line is clearly better.
public sealed partial class HighPingDetector
{
    public const string PING_PROPERTY = "Ping";
    public const string AVERAGE_PING_PROPERTY = "AveragePing";
    public const string READY_TO_TAKE_MASTERY = "ReadyToTakeMastery";

    /// <summary>Stands for a ping that has not been measured.</summary>
    public const int NULL_PING = 10000;

    /// <summary>The samples of the running averaging period.</summary>
    readonly List<int> pings = [];

    /// <summary>The master's latest samples, as long as each was above the limit for a hand-over.</summary>
    readonly List<int> maxPings = [];

    public static bool IsCanSwitchMaster => Multiplayer.IsMaster && Multiplayer.Room is { PlayerCount: > 0 };

    static int CountPingsForAP => SamplesIn(GameData.intervalAP);

    static int CountStepsMP => SamplesIn(GameData.timeMP);

    /// <param name="isFilterMaxPing">Goes by the latest pings below the hand-over limit, and not by averages.</param>
    /// <param name="isReadiness">Considers only players who are ready to be master.</param>
    public static (RelayPlayer Player, int Ping)? FindPlayerWithMinPing(bool isFilterMaxPing, bool isReadiness)
    {
        var candidates = (Multiplayer.Room?.Players ?? [])
            .Where(player => !isReadiness || GetReadinessPlayer(player))
            .ToList();
        // Averages decide as soon as one candidate has published his; those without one then count
        // as NULL_PING and come last. If nobody has, the latest single pings decide.
        var byAverage = !isFilterMaxPing && candidates.Exists(player => GetPingPlayer(player, true) != NULL_PING);
        if (candidates.MinBy(player => GetPingPlayer(player, byAverage)) is not { } best)
            return null;

        var ping = GetPingPlayer(best, byAverage);
        return isFilterMaxPing && ping >= GameData.maxPingToSwitchMaster ? null : (best, ping);
    }

    public static void SwitchMasterFromMe(RelayPlayer player, ReasonForSwitching reason, int ping)
    {
        // The search may find this client itself to be the best, and then there is nothing to hand
        // over.
        if (player.IsLocal)
            return;

        DT.Log(
            "<color=yellow>[HighPingDetector] Switch master based on the ={0}= to \"{1}\" (average ping: {2})</color>",
            reason.ToFriendlyString(),
            player.NickName,
            ping
        );
        Multiplayer.PassMastery(player);
    }

    /// <summary>
    /// A result of zero switches the rule that asked off. With intervalCP at 5, 30 seconds give 6
    /// samples, while 5 seconds or fewer give 0.
    /// </summary>
    static int SamplesIn(float seconds) =>
        GameData.intervalCP == 0 ? Maths.RoundToInt(seconds)
        : GameData.intervalCP < seconds ? Maths.RoundToInt(seconds / GameData.intervalCP)
        : 0;

    /// <summary>
    /// Average throws on an empty list, so both callers make sure first that it holds samples.
    /// Math.Round takes halves to the even number: 50.5 becomes 50.
    /// </summary>
    static int AveragePing(List<int> samples) => (int)Math.Round(samples.Average());

    /// <summary>A ping below zero would win its inventor the master's role on any line.</summary>
    static int GetPingPlayer(RelayPlayer player, bool isAveragePing) =>
        player.Properties.Get(PingKey(isAveragePing), NULL_PING) is >= 0 and var ping ? ping : NULL_PING;

    static bool GetReadinessPlayer(RelayPlayer player) => player.Properties.Get<bool>(READY_TO_TAKE_MASTERY);

    static string PingKey(bool isAveragePing) => isAveragePing ? AVERAGE_PING_PROPERTY : PING_PROPERTY;

    static void SendPing(int ping, bool isAveragePing) => Multiplayer.SetOwnProperty(PingKey(isAveragePing), ping);

    static void SendReadyToTakeMastery(bool isReady) => Multiplayer.SetOwnProperty(READY_TO_TAKE_MASTERY, isReady);

    static void WithdrawCandidacy()
    {
        if (Multiplayer.IsOffline)
            return;

        SendPing(NULL_PING, isAveragePing: true);
        SendReadyToTakeMastery(false);
    }

    IEnumerator HandOver()
    {
        while (Multiplayer.IsReady && GameData.intervalCP != 0)
        {
            if (isEnabled)
            {
                // This order matters: a hand-over by the first rule empties pings, so the second
                // cannot close a period and hand over again in the same pass.
                ApplyMaxPingRule();
                ApplyAverageRule();
            }
            yield return Wait.RealSeconds(GameData.intervalCP);
        }
    }

    void ApplyMaxPingRule()
    {
        if (CountStepsMP == 0 || !IsCanSwitchMaster || Multiplayer.RoundTripMs <= GameData.maxPingToSwitchMaster)
        {
            // A single sample at or below the limit breaks the run, and so does not being master.
            maxPings.Clear();
            return;
        }

        maxPings.Add(Multiplayer.RoundTripMs);
        if (maxPings.Count < CountStepsMP)
            return;

        if (FindPlayerWithMinPing(isFilterMaxPing: true, isReadiness: true) is var (heir, ping))
        {
            SwitchMasterFromMe(heir, ReasonForSwitching.MaxPing, ping);
            SendPing(AveragePing(maxPings), isAveragePing: true);
        }
        // The run starts over even if no heir was found, and the averaging period with it.
        maxPings.Clear();
        pings.Clear();
    }

    void ApplyAverageRule()
    {
        if (CountPingsForAP == 0)
            return;

        // The full period is closed before the new sample is added, which thus becomes the first
        // of the next period.
        if (pings.Count >= CountPingsForAP)
            CloseAveragingPeriod();
        pings.Add(Multiplayer.RoundTripMs);
        SendPing(Multiplayer.RoundTripMs, isAveragePing: false);
    }

    void CloseAveragingPeriod()
    {
        var average = AveragePing(pings);
        SendPing(average, isAveragePing: true);
        pings.Clear();
        // Small differences leave the role where it is. With deltaAP at 50, an own average of 180
        // gives way to a ping of 120 but not to one of 140.
        if (
            IsCanSwitchMaster
            && FindPlayerWithMinPing(isFilterMaxPing: false, isReadiness: true) is var (heir, ping)
            && ping < average
            && average - ping >= GameData.deltaAP
        )
            SwitchMasterFromMe(heir, ReasonForSwitching.AveragePing, ping);
    }
}
