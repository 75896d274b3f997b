/*
 * Publishes a vehicle's statistics as network properties and reads them back. Bots share the
 * room's table, so their keys carry the bot's id, while a player uses bare keys in his own table.
 * ReadPublishedValues is the way in: a player's table goes whole to BattleController, a bot's
 * owner writes starting values, and other clients read what is there.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Platform;
using Jorvat.Relay.Rooms;

namespace Jorvat.Game.Vehicle;

public abstract partial class VehicleController
{
    /// <summary>
    /// The first request fixes a key for good, so IsBot and data.playerId must be settled before
    /// it.
    /// </summary>
    readonly Dictionary<StatisticKey, string> statisticKeys = [];
    bool hasReadRoomAgain;

    public string this[StatisticKey key] => GetStringKey(key);

    /// <summary>A bot's values are properties of the room, a player's his own.</summary>
    PropertyTable? Published => IsBot ? Multiplayer.Room?.Properties : View.Owner.Properties;
    /// <summary>
    /// Null when there is no room, no such property or a value that is not a bool, so callers
    /// choose their own default.
    /// </summary>
    bool? PublishedExistence => Published?.GetValueOrDefault(this[StatisticKey.Existance]) as bool?;

    /// <summary>The property that holds a statistic of this vehicle: "hl" for a player, "bthl901" for a bot.</summary>
    public string GetStringKey(StatisticKey key)
    {
        if (statisticKeys.TryGetValue(key, out var known))
            return known;
        return statisticKeys[key] = IsBot
            ? $"{RoomKeys.BotPrefix}{StatisticType.GetKey(key)}{data.playerId}"
            : StatisticType.GetKey(key);
    }

    /// <summary>Publishes one value of a vehicle that this client owns.</summary>
    public void SetCustomProperties(StatisticKey key, object value)
    {
        if (IsBot)
            Multiplayer.Room?.SetProperty(this[key], value);
        else
            Multiplayer.SetOwnProperty(this[key], value);
    }

    void PublishHealth() => SetCustomProperties(StatisticKey.Health, Armor);

    void ReadPublishedValues()
    {
        if (!IsBot)
        {
            BattleController.OnPlayerPropertiesChanged(data.playerId, View.Owner.Properties);
            return;
        }

        // Only a double in third place counts as the time; shorter data or another type gives 0.
        kickBotAt = View.Data is [_, _, double time, ..] ? time : 0;
        if (IsMine)
            SetStartBotProperties();
        else
        {
            CheckAllBotStats();
            SetParamToBC(StatisticKey.Health);
        }
    }

    void SetStartBotProperties() =>
        Multiplayer.Room?.SetProperties(
            new()
            {
                [this[StatisticKey.Health]] = MaxArmor,
                [this[StatisticKey.Score]] = 0,
                [this[StatisticKey.Kills]] = 0,
                [this[StatisticKey.Deaths]] = 0,
            }
        );

    /// <summary>
    /// Translates a bot's key into the bare one, so BattleController can treat it like a player's:
    /// for bot 901, "bthl901" = 80 arrives as "hl" = 80. A missing value sends nothing.
    /// </summary>
    void SetParamToBC(StatisticKey key)
    {
        if (Published?.GetValueOrDefault(this[key]) is { } value)
            BattleController.OnPlayerPropertiesChanged(data.playerId, new() { [StatisticType.GetKey(key)] = value });
    }

    void CheckAllBotStats()
    {
        statistics.score = CheckBotStat(StatisticKey.Score);
        statistics.deaths = CheckBotStat(StatisticKey.Deaths);
        statistics.kills = CheckBotStat(StatisticKey.Kills);
    }

    /// <summary>
    /// Accepts a whole or a fractional number, rounding the latter; a missing value or another type
    /// counts as 0.
    /// </summary>
    int CheckBotStat(StatisticKey key) =>
        Published?.GetValueOrDefault(this[key]) switch
        {
            int count => count,
            float count => Maths.RoundToInt(count),
            _ => 0,
        };

    /// <summary>A bot reads its counters once more, at the first change of the room after its creation.</summary>
    void RoomPropsChanged()
    {
        if (!hasReadRoomAgain)
            CheckAllBotStats();
        hasReadRoomAgain = true;
    }
}
