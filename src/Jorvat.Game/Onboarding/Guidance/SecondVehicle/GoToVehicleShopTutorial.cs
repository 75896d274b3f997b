/*
 * Finds a vehicle that the player can buy and points him to the vehicle shop. CheckMoney stores
 * the result in static properties, which the steps derived from this class read too. It runs on
 * Init and whenever the profile is loaded from the server, so between those moments the result
 * stands as it was.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>The tutor sends a player who can afford a second vehicle to its shop.</summary>
public class GoToVehicleShopTutorial(TutorialPages page) : Tutorial(Tutorials.buyVehicle, page)
{
    /// <summary>
    /// Candidate passes over this vehicle in its search.
    /// </summary>
    const int StarterVehicleId = 1;

    public GoToVehicleShopTutorial()
        : this(TutorialPages.MainMenu) { }

    /// <summary>
    /// Keeps the last vehicle found when nothing is affordable, so read it together with
    /// HasEnoughMoneyToBuyVehicle.
    /// </summary>
    public static int NeededShopVehicleCellId { get; private set; }
    public static bool HasEnoughMoneyToBuyVehicle { get; private set; }

    /// <summary>The player has more than one vehicle besides the free one.</summary>
    public static bool HasOtherVehicles => ProfileInfo.vehicleUpgrades.Keys.Count(id => id != FreeVehicleId) > 1;

    public override bool IsActive => IsDueAndAffordable && !HasOtherVehicles;

    protected bool IsDueAndAffordable => IsDue && IsOnPage && HasEnoughMoneyToBuyVehicle;

    protected override VoiceEventKey? Voice => VoiceEventKey.BuyNewVehicleLesson;

    /// <summary>
    /// A game with no entry gives 0.
    /// </summary>
    static int FreeVehicleId =>
        VehicleOffersController.FreeVehicleIds.GetValueOrDefault(GameData.ClearGameFlags(GameData.CurrentGame));

    public static void CheckMoney()
    {
        // With no cells to search, the earlier result is kept and not overwritten with "can't
        // afford".
        if (VehicleShop.Selectors.Count == 0)
            return;
        // Gold is tried before silver. Each call looks at just the first vehicle in its currency:
        // if that one is locked or too dear, later ones aren't tried.
        var needed = Candidate(ProfileInfo.PriceCurrency.Gold) ?? Candidate(ProfileInfo.PriceCurrency.Silver);
        HasEnoughMoneyToBuyVehicle = needed is not null;
        NeededShopVehicleCellId = needed?.id ?? NeededShopVehicleCellId;
    }

    protected override void Subscribe()
    {
        this.Listen(EventId.ProfileInfoLoadedFromServer, CheckMoney);
        base.Subscribe();
    }

    protected override void Init()
    {
        // IsActive depends on the result, so it is worked out before the base sets up.
        CheckMoney();
        base.Init();
    }

    protected override void InstantiateTutorialParts()
    {
        AddTutor("tutorialMessage_4");
        AddShopArrow(Buttons.VehicleShopBtn);
    }

    /// <summary>The first vehicle priced in that currency, if the shop would sell it to the player now.</summary>
    static VehicleInfo? Candidate(ProfileInfo.PriceCurrency currency) =>
        VehicleShop
            .Selectors.Values.Select(cell => cell.UserVehicle.Info)
            .FirstOrDefault(vehicle => vehicle.id != StarterVehicleId && vehicle.price.currency == currency)
            is { LockCondition: false, isVip: false, isSpecial: false, isComingSoon: false } first
        && first.id != FreeVehicleId
        && ProfileInfo.CanBuy(first.price)
            ? first
            : null;
}
