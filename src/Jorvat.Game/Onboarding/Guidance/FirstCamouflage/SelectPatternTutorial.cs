/*
 * Shows an arrow at the affordable camouflage until the player selects it or another that he can
 * rent.
 */
using Jorvat.Game.Hangar;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Onboarding;

/// <summary>Points at a camouflage that can be had, while the one in view cannot.</summary>
public sealed class SelectPatternTutorial() : GoToPatternShopTutorial(TutorialPages.PatternShop)
{
    int selectedPatternCellId;

    public static SelectPatternTutorial? Instance => Sole<SelectPatternTutorial>.Instance;

    /// <summary>
    /// The order matters: base.IsActive runs the search that updates NeededPatternCellId, which is
    /// compared next.
    /// </summary>
    public override bool IsActive =>
        base.IsActive && selectedPatternCellId != NeededPatternCellId && !CanBuySelectedCamouflage;

    protected override Type[] HiddenPanels => [];
    protected override VoiceEventKey? Voice => null;

    protected override void Subscribe()
    {
        base.Subscribe();
        Sole<SelectPatternTutorial>.Instance = this;
        this.Listen(EventId.PatternSelected, (int cell) => selectedPatternCellId = cell);
        RefreshOn(AfterOthers, EventId.PatternSelected, EventId.PatternShopFilled);
    }

    /// <summary>
    /// The cell is looked up through a function, so the arrow can follow a later change of the
    /// needed id.
    /// </summary>
    protected override void InstantiateTutorialParts() =>
        AddCellArrow(() => BodyKitShop.Selectors.GetValueOrDefault(NeededPatternCellId));
}
