/*
 * Adds other names and small derived values to the economy types. Most members forward to one that
 * the type already has; the rest work out a colour, an index, a sale state or the current quest.
 * Nothing here holds state, so each read asks the underlying type again.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Spares.Economy;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class EconomyMembers
{
    extension(NewbieKitModel model)
    {
        public bool IsActive => model.NeedToShow;
    }

    extension(VipManager)
    {
        public static float VipExpRate => GameData.VipExpRate;
        public static float VipSilverRate => GameData.VipSilverRate;
    }

    extension(VipOffersController controller)
    {
        // An unknown product gives null, and null > 0 is false, so it counts as not on sale, just
        // like an offer with nothing remaining.
        public bool CheckIfVipOfferOnSale(string productId) =>
            controller.vipSpecialOffers.GetValueOrDefault(productId)?.Remain > 0;
    }

    extension(WheelSector)
    {
        // Channels run from 0 to 1, so silver is a mid grey; a value without a case of its own
        // gives white.
        public static Color BgTypeToColor(BgColorType bgType) =>
            bgType switch
            {
                BgColorType.none => new(0, 0, 0, 1),
                BgColorType.silver => new(0.5f, 0.5f, 0.5f, 1),
                BgColorType.gold => new(1, 1, 0, 1),
                BgColorType.green => new(0, 1, 0, 1),
                BgColorType.red => new(1, 0, 0, 1),
                _ => Color.White,
            };
    }

    extension(RoulettItemInfo info)
    {
        // Sectors count from 1 and the index from 0, so sector 1 gives 0.
        public int SectorIndex => info.sector - 1;
    }

    extension(ThirdPartyAdsManager)
    {
        public static ThirdPartyAdsService? GetHardCodedService() =>
            ThirdPartyAdsManager.GetServiceWithName("Mediation");
    }

    extension(Quest quest)
    {
        public string LocalizedReward => quest.Reward.LocalizedValue;
        public string LocalizedVipReward => quest.VipReward.LocalizedValue;
    }

    extension(QuestsInfo)
    {
        public static Quest? CurrentQuest
        {
            get
            {
                if (QuestsInfo.IsAllQuestsCompleted)
                    Log.Error($"currentQuest id = {QuestsInfo.CurrentQuestIndex} doesn't contains in quests!");
                // The error above does not stop the read: an index outside the list gives the
                // default here instead of throwing.
                return QuestsInfo.Quests.ElementAtOrDefault(QuestsInfo.CurrentQuestIndex);
            }
        }
    }
}
