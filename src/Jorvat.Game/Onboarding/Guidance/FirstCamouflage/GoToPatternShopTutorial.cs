using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>The tutor sends a player who can afford it to the camouflage shop.</summary>
public class GoToPatternShopTutorial(TutorialPages page) : Tutorial(Tutorials.buyCamouflage, page)
{
    public GoToPatternShopTutorial()
        : this(TutorialPages.MainMenu) { }

    /// <summary>The camouflage that was last found to be the cheapest within the player's means.</summary>
    public static int NeededPatternCellId { get; private set; }

    public static bool CanBuySelectedCamouflage =>
        PatternShop.Instance is { BodyKitInViewId: not 0 and var id }
        && BodyKitShop.Selectors.GetValueOrDefault(id)?.ShopItem is { } selected
        && CanRent(selected);

    public override bool IsActive =>
        base.IsActive
        && !IsCamouflageOwned
        && FindAffordableCamouflage()
        && GoToBattleAfterModuleUpgradeTutorial.Instance == null;

    /// <summary>The free vehicle comes with a camouflage, which does not count.</summary>
    public static bool IsCamouflageOwned =>
        ProfileInfo.CurrentVehicle == VehicleOffersController.FreeVehicleIds[Game.Jorvat]
            ? ProfileInfo.vehicleUpgrades[ProfileInfo.CurrentVehicle].OwnedCamouflages.Count > 1
            : ProfileInfo.vehicleUpgrades.Values.Any(vehicle => vehicle.OwnedCamouflages.Count > 0);

    protected override Type[] HiddenPanels => [typeof(ScoresController)];
    protected override VoiceEventKey? Voice => VoiceEventKey.BuyCamouflageLesson;

    protected override void InstantiateTutorialParts()
    {
        AddTutor("tutorialMessage_3");
        AddShopArrow(Buttons.PatternShopBtn);
    }

    static bool FindAffordableCamouflage()
    {
        var needed = Cheapest(ProfileInfo.PriceCurrency.Silver) ?? Cheapest(ProfileInfo.PriceCurrency.Gold);
        NeededPatternCellId = needed?.id ?? NeededPatternCellId;
        return needed is not null;

        static Pattern? Cheapest(ProfileInfo.PriceCurrency currency) =>
            PatternPool
                .Instance?.Items.Where(item => item.Price.currency == currency && CanRent(item))
                .MinBy(item => item.Price.value);
    }

    /// <summary>An arrow at anything dearer would send the player to the bank, and from there back to the arrow.</summary>
    static bool CanRent(IShopItem item) =>
        item is { LockCondition: false, VipCondition: false, ComingSoonCondition: false }
        && ProfileInfo.CanBuy(item.Price);
}
