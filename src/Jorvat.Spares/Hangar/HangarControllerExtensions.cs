/*
 * Opens the VIP shop with a message to suit the wished item, and shows the statistics in the way
 * that the running game needs. OnBuyVip plays the click sound and then goes through VipShop.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Hangar;

/// <summary>Ways to the VIP shop and to the statistics.</summary>
public static class HangarControllerExtensions
{
    extension(HangarController controller)
    {
        /// <summary>Opens the VIP shop; for a wished item it first says why.</summary>
        public void VipShop(object? desiredItem)
        {
            var availability = desiredItem switch
            {
                UserVehicle => Localizer.GetText("thisTankAvailable"),
                Pattern => Localizer.GetText("thisPatternAvailable"),
                Decal => Localizer.GetText("thisDecalAvailable"),
                _ => "",
            };
            // A null or string item gives no message. For a Decal it is the "thisDecalAvailable"
            // text, a space and the "onlyForVip" text.
            controller.OfferVipShop(
                desiredItem is null or string ? null : $"{availability} {Localizer.GetText("onlyForVip")}"
            );
        }

        public void OnBuyVip(object? desiredItem)
        {
            MenuController.NextSound();
            controller.VipShop(desiredItem);
        }

        public void ShowCommonStat()
        {
            MenuController.NextSound();
            // Castovel opens the page by name and then sets up its buttons; the other games leave
            // both to ShowStatistics. Either way Statistics.Instance must already be set.
            if (GameData.IsGame(Game.Game.Castovel))
            {
                HangarController.Open("CommonStat", darkened: true);
                Statistics.Instance!.SetupButtons();
            }
            else
                Statistics.Instance!.ShowStatistics();
        }

        public void SetActionBoxType(ActionBoxType type) => MenuController.SetActionBoxType(type);
    }
}
