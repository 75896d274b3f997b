/*
 * Finds four child bars by object name when the component starts, or earlier if a caller runs Init
 * first.
 */
using Jorvat.Game.Hangar;

namespace Jorvat.Spares.Hangar;

/// <summary>A panel of the four bars that matter for a tank.</summary>
public sealed class VehicleParametersPanel : Component
{
    public DeltaProgressBar? armorBar;
    public DeltaProgressBar? attackBar;
    public DeltaProgressBar? speedBar;
    public DeltaProgressBar? rofBar;

    public void Init()
    {
        // A filled armorBar turns later calls into no-ops; the other bars stay null if their child
        // is missing.
        if (armorBar == null && Bar("ArmorBar") is { } armour)
            (armorBar, attackBar, speedBar, rofBar) = (armour, Bar("AttackBar"), Bar("SpeedBar"), Bar("ROFBar"));
    }

    protected override void OnStarted() => Init();

    DeltaProgressBar? Bar(string name) => SceneObject.Child(name)?.Get<DeltaProgressBar>();
}
