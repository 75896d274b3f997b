/*
 * Holds what the module lesson's steps share: whether an upgrade has arrived, is on its way or can
 * be paid for. On the main menu it shows the tutor and an arrow at the module shop.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Scores;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>The tutor sends a player who can afford it to the module shop, until the first upgrade has arrived.</summary>
public class GoToModuleShopTutorial(TutorialPages page) : Tutorial(Tutorials.vehicleUpgrade, page)
{
    public GoToModuleShopTutorial()
        : this(TutorialPages.MainMenu) { }

    public static bool IsModuleUpgraded =>
        ProfileInfo.vehicleUpgrades.Values.Any(vehicle => vehicle.ModuleLevels.Values.Any(level => level > 0));

    /// <summary>
    /// An upgrade on its way counts as well as money, so a player who spent his last silver on a
    /// module keeps the lesson until the module arrives.
    /// </summary>
    public override bool IsActive => IsOnPage && !IsModuleUpgraded && (IsUpgradeOnItsWay || CanAffordUpgrade);

    protected override Type[] HiddenPanels => [typeof(ScoresController)];

    protected override VoiceEventKey? Voice => VoiceEventKey.VehicleUpgradeLesson;

    /// <summary>The shop opens on the cannon.</summary>
    protected static bool CanAffordUpgrade =>
        TankModules.cannon is { } cannon && ProfileInfo.CanBuy(ModuleShop.PriceOf(cannon, level: 1));

    static bool IsUpgradeOnItsWay => ProfileInfo.vehicleUpgrades.Values.Any(vehicle => vehicle.IsAwaitingModule);

    protected override void Subscribe()
    {
        base.Subscribe();
        // Buying starts the wait and receiving ends it, so either can change IsActive.
        RefreshOn(AfterOthers, EventId.ModuleBought, EventId.ModuleReceived);
    }

    protected override void InstantiateTutorialParts()
    {
        AddTutor("tutorialMessage_2");
        AddShopArrow(Buttons.ModuleShopBtn);
    }
}
