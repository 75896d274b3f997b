/*
 * Samples the round-trip time during a battle, raises or ends the alarm, and leaves once too many
 * samples in one window are high. OnMainTankAppeared starts this Detect routine beside HandOver
 * and marks the player as ready for mastery. Joining a room or going to the hangar withdraws that
 * readiness.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Battle;

/// <summary>Watches the own round-trip time: warns the player of a bad line, and leaves a battle that it spoils.</summary>
public sealed partial class HighPingDetector : Component
{
    /// <summary>
    /// Both routines read this on each pass, so it can be switched while they run.
    /// </summary>
    public static bool isEnabled = true;

    bool isAlarmed;

    protected override void OnCreated()
    {
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.NowImMaster, pings.Clear);
        this.Listen(EventId.RelayJoinedRoom, WithdrawCandidacy);
        this.Listen(EventId.OnExitToHangar, WithdrawCandidacy);
    }

    static void LeaveForHighPing(int ping)
    {
        DT.LogWarning(
            "<color=orange>[HighPingDetector] Disconnect due to high ping! Max ping={0}; Last ping={1}</color>",
            GameData.MaxPing,
            ping
        );
        if (Multiplayer.IsMaster)
            Multiplayer.Disconnect();
        else
            BattleConnectManager.Instance!.ForcedDisconnect("Disconnect due to high ping", false);
    }

    void OnMainTankAppeared()
    {
        if (Multiplayer.IsOffline)
            return;

        SendReadyToTakeMastery(true);
        StartRoutine(Detect());
        StartRoutine(HandOver());
    }

    IEnumerator Detect()
    {
        var window = Math.Max(1, Maths.RoundToInt(GameData.pingDetectionPeriod / GameData.pingDetectionInterval));
        // With a period of 10 and an interval of 1 the window is 10 and the limit 4, so the fifth
        // high sample leaves. They need not be consecutive, but the count restarts with each
        // window.
        var maxFailureCount = Maths.Clamp(window / 2 - 1, 1, window);
        for (int sample = 0, failures = 0; Multiplayer.IsReady; sample++)
        {
            if (sample % window == 0)
                failures = 0;
            var isHigh = isEnabled && Multiplayer.RoundTripMs > GameData.MaxPing;
            if (isHigh && ++failures > maxFailureCount)
            {
                LeaveForHighPing(Multiplayer.RoundTripMs);
                yield break;
            }

            if (isHigh != isAlarmed)
                Dispatcher.Send(EventId.HighPingAlarm, isAlarmed = isHigh);
            yield return Wait.Seconds(GameData.pingDetectionInterval);
        }
    }
}
