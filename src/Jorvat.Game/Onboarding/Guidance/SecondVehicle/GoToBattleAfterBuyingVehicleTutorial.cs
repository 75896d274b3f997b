/*
 * Leads from the main menu to battle after a vehicle is bought, refreshing as soon as
 * VehicleBought arrives.
 */
using Jorvat.Game.Signals;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at the battle button once the second vehicle is bought.</summary>
public sealed class GoToBattleAfterBuyingVehicleTutorial : GoToVehicleShopTutorial
{
    public static GoToBattleAfterBuyingVehicleTutorial? Instance => Sole<GoToBattleAfterBuyingVehicleTutorial>.Instance;

    /// <summary>
    /// Needs HasOtherVehicles to be true, whereas the base step needs it false, so the base
    /// condition can't be reused.
    /// </summary>
    public override bool IsActive => IsRecent && IsOnPage && HasOtherVehicles;

    protected override Type[] HiddenPanels => [typeof(RightPanel)];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        Sole<GoToBattleAfterBuyingVehicleTutorial>.Instance = this;
        base.Subscribe();
        this.Listen(EventId.VehicleBought, Refresh);
    }

    protected override void InstantiateTutorialParts() => AddBattleArrow();
}
