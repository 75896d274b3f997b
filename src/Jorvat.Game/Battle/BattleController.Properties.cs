/*
 * Carries published properties into the vehicles and the rows of the statistics table. A player's
 * changes come straight to OnPlayerPropertiesChanged; the room's changes first update the gold
 * rush, then ValuesByBot sorts the bots' keys by bot, and each group takes the same path as a
 * player's. There ApplyToRow is asked first, and only a key it declines goes on to ApplyToVehicle.
 * Some values are taken or refused depending on whether this client owns the vehicle.
 */
using System.Globalization;
using Jorvat.Game.Bots;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;
using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Battle;

// What owners publish about their vehicles: a player in his own properties, the master about bots in the room's.
public sealed partial class BattleController
{
    /// <summary>A value of the wrong type can only come from a broken peer, and is passed over.</summary>
    public static void OnPlayerPropertiesChanged(int playerId, PropertyTable changed)
    {
        // Values for an id that isn't registered, or has been forgotten already, are dropped and
        // not kept for later.
        if (!allVehicles.TryGetValue(playerId, out var vehicle))
            return;

        foreach (var (key, value) in changed)
            if (ApplyToRow(vehicle, key, value))
                RefreshStatTable();
            else
                ApplyToVehicle(vehicle, key, value);
    }

    void IRelayListener.OnPlayerPropertiesUpdate(RelayPlayer player, PropertyTable changed) =>
        OnPlayerPropertiesChanged(player.ActorNumber, changed);

    void IRelayListener.OnRoomPropertiesUpdate(PropertyTable changed)
    {
        ApplyGoldRushProperties(changed);
        foreach (var (botId, values) in ValuesByBot(changed))
            OnPlayerPropertiesChanged(botId, values);
        Dispatcher.Send(EventId.RelayRoomCustomPropertiesChanged, new EventInfo_SimpleEvent());
    }

    static void ApplyGoldRushProperties(PropertyTable changed)
    {
        // Only the keys present in this change are touched; the other values stay as they were.
        // The stake is held between 0 and MAX_AWARD.
        if (changed.TryGet(RoomKeys.Stake, out int stake))
            GoldRush.TotalStake = Math.Clamp(stake, 0, GoldRush.MAX_AWARD);
        if (changed.TryGet(RoomKeys.GoldLeader, out int leader))
        {
            GoldRush.Leader = leader;
            RefreshStatTable();
        }
        if (changed.TryGet(RoomKeys.AwardPermission, out bool permission))
            GoldRush.AwardPermission = permission;
    }

    /// <summary>Takes keys such as "btsc905" apart: the prefix, the key a player would use, the bot's id.</summary>
    static Dictionary<int, PropertyTable> ValuesByBot(PropertyTable changed)
    {
        Dictionary<int, PropertyTable> bots = [];
        foreach (var (key, value) in changed)
        {
            if (value is null || !key.StartsWith(RoomKeys.BotPrefix, StringComparison.Ordinal))
                continue;

            // The id starts at the first digit, so the part before it must hold no digit itself.
            // In "btsc905" digit is 4, the parse yields 905, and what lies between the prefix and
            // index 4 is the key.
            var digit = key.AsSpan().IndexOfAnyInRange('0', '9');
            if (
                digit < 0
                || !int.TryParse(key.AsSpan(digit), CultureInfo.InvariantCulture, out var botId)
                || !BotDispatcher.IsBotId(botId)
            )
            {
                DT.LogError("Incorrect bot playedId");
                continue;
            }

            if (!bots.TryGetValue(botId, out var values))
                bots[botId] = values = [];
            values[key[RoomKeys.BotPrefix.Length..digit]] = value;
        }
        return bots;
    }

    /// <returns>Whether the key is one of those that the statistics table shows.</returns>
    static bool ApplyToRow(VehicleController vehicle, string key, object? value)
    {
        var row = vehicle.statistics;
        // The { } patterns need a count, so a score, kills or deaths value without one falls to
        // the default and changes no row.
        switch (key, ScoreCounter.CountOf(value))
        {
            // Stands first, so that late values can't alter the rows once the battle is finished.
            // The false sends the key on to ApplyToVehicle, which has no case for it.
            case (PlayerKeys.Score or PlayerKeys.Kills or PlayerKeys.Deaths, _) when IsBattleFinished:
                return false;
            case (PlayerKeys.Score, { } published):
                // The own score is read from the top panel when there is one; otherwise the
                // published number is used.
                row.score = vehicle.IsMain && TopPanelValues.Instance is { } panel ? (int)panel.Exp : published;
                return true;
            case (PlayerKeys.Kills, { } kills):
                row.kills = kills;
                return true;
            case (PlayerKeys.Deaths, { } deaths):
                row.deaths = deaths;
                return true;
            case (PlayerKeys.Settings, _) when value is string settings:
                Settings.ChangePlayerSettings(settings, row.playerId);
                return true;
            default:
                return false;
        }
    }

    static void ApplyToVehicle(VehicleController vehicle, string key, object? value)
    {
        switch (key, value)
        {
            // Stands first, so that NaN and infinity reach none of the float cases below. A value
            // of the wrong type matches no case and is ignored.
            case (_, float number) when !float.IsFinite(number):
                break;
            // Zero is valid here, since a destroyed vehicle has it, whereas the maximum below must
            // be above zero.
            case (PlayerKeys.Health, int armour and >= 0):
                ApplyHealth(vehicle, armour);
                break;
            case (PlayerKeys.MaxArmour, int maxArmour and > 0):
                vehicle.MaxArmor = maxArmour;
                break;
            case (PlayerKeys.Speed, float speed):
                vehicle.Speed = speed;
                break;
            case (PlayerKeys.RateOfFire, float rateOfFire):
                vehicle.ROF = rateOfFire;
                break;
            case (PlayerKeys.FlareRate, float rateOfFlares):
                vehicle.IRCMROF = rateOfFlares;
                break;
            case (PlayerKeys.DamageRatio, float ratio):
                vehicle.TakenDamageRatio = ratio;
                break;
            case (PlayerKeys.Shield, int shield):
                vehicle.Shield = shield;
                break;
            // Regeneration is taken by the owner alone; Existence, further down, by everyone but
            // the owner.
            case (PlayerKeys.Regeneration, int regeneration) when vehicle.IsMine:
                vehicle.Regeneration = regeneration;
                break;
            case (PlayerKeys.Attack, int attack):
                vehicle.data.attack = attack;
                break;
            case (PlayerKeys.RocketAttack, int rocketAttack):
                vehicle.data.rocketAttack = rocketAttack;
                break;
            case (PlayerKeys.Existence, bool exists) when !vehicle.IsMine:
                vehicle.SyncExistance(exists);
                break;
        }
    }

    static void ApplyHealth(VehicleController vehicle, int armour)
    {
        // To the owner this is only an echo, and may be older than what he holds.
        if (!vehicle.IsMine)
            vehicle.Armor = armour;
        // Tells the table that the zero has come back through the relay; this concerns only the
        // client's main vehicle.
        if (armour == 0 && vehicle.IsMain && StatTable.Instance is { } table)
            table.IsMyVehicleDeadInRelay = true;
        vehicle.AnnounceHealth();
    }
}
