/*
 * Holds the tuning for the bonuses of a destroyed vehicle: the chance weights, and the dividers by
 * group difference. BonusAmounts reads the server's list once, in its constructor, into a table of
 * Divider objects. GetDividerValue finds the entry for a difference and lets it choose the figure
 * by bonus type, victim and manner of award.
 */
using Jorvat.Game.Battle;

namespace Jorvat.Game.Data;

public sealed partial class GameData
{
    public static BonusChances BonusChancesData { get; set; } = new();
    public static BonusAmounts BonusAmountsData { get; set; } = new([]);

    /// <summary>Weights of the bonuses that a destroyed vehicle drops.</summary>
    public sealed class BonusChances
    {
        public int minPlayersForSpawn = 3;
        public int goldChanceMin = 10;
        public int goldChance = 200;
        public int silverChance = 500;
        public int experienceChance = 600;
    }

    /// <summary>How much a kill's bonuses shrink with the difference between the two vehicles' groups.</summary>
    public sealed class BonusAmounts
    {
        readonly Dictionary<int, Divider> dividers = [];

        public float minRandomCoefficient = 1;
        public float maxRandomCoefficient = 1;

        /// <summary>
        /// An entry without "tankGroupDelta" counts as difference 0. Dictionary.Add throws on a
        /// repeated difference, so each may occur once in the list.
        /// </summary>
        public BonusAmounts(List<object?> amountDividers) =>
            ServerLists.ReadEach(
                amountDividers,
                "an amount divider",
                node => dividers.Add(node.ExtractOrDefault("tankGroupDelta", 0), new Divider(node))
            );

        /// <summary>
        /// Matches the exact, signed difference and does not look for the nearest: with entries for
        /// 0 and 1, both 2 and -1 get the fallback.
        /// </summary>
        public Divider GetDivider(int tankGroupDelta)
        {
            if (dividers.TryGetValue(tankGroupDelta, out var divider))
                return divider;
            DT.LogWarning("Suitable divider for tankGroupDelta = {0} not found! Using 1.", tankGroupDelta);
            // An empty node leaves each field at its default of 1, which makes the fallback
            // neutral.
            return new Divider([]);
        }

        public float GetDividerValue(int tankGroupDelta, BonusType bonusType, bool forBot, bool instant) =>
            GetDivider(tankGroupDelta).GetValue(bonusType, forBot, instant);

        public sealed class Divider(Dictionary<string, object?> node)
        {
            readonly int experienceInstantPlayer = node.ExtractOrDefault("expInstantPlayer", 1);
            readonly int experienceDropPlayer = node.ExtractOrDefault("expDropPlayer", 1);
            readonly int experienceInstantBot = node.ExtractOrDefault("expInstantBot", 1);
            readonly int experienceDropBot = node.ExtractOrDefault("expDropBot", 1);
            readonly int silverPlayer = node.ExtractOrDefault("silverPlayer", 1);
            readonly int silverBot = node.ExtractOrDefault("silverBot", 1);

            /// <summary>
            /// Only experience distinguishes instant from dropped; silver ignores the flag, and
            /// other types give 1. With only "silverBot" = 3 in the node, silver gives 3 for a bot
            /// and 1 for a player.
            /// </summary>
            public float GetValue(BonusType bonusType, bool forBot, bool instant) =>
                bonusType switch
                {
                    BonusType.Experience when instant => forBot ? experienceInstantBot : experienceInstantPlayer,
                    BonusType.Experience => forBot ? experienceDropBot : experienceDropPlayer,
                    BonusType.Silver => forBot ? silverBot : silverPlayer,
                    _ => 1,
                };
        }
    }
}
