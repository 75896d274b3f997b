/*
 * Writes the vehicle's name when it appears and its speed, armour and reload time in each frame.
 * As the figures are set so often, speed and reload texts come from caches and the armour is
 * formatted only when it changes.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Tools;
using Jorvat.Game.Ui;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Hud;

/// <summary>The name and the figures that stand beside the own vehicle's bars.</summary>
public sealed class OwnVehicleFigures : Component
{
    const float KilometresPerHour = 3.6f;

    public required Label lblName;
    public required Label lblSpeed;
    public required Label lblArmor;
    public required Label lblReload;

    static readonly string[] Speeds = [.. Enumerable.Range(0, 200).Select(speed => $"{speed}")];

    /// <summary>What is said of the gun, by the tenths of a second until it is loaded.</summary>
    readonly string?[] waits = new string?[200];
    /// <summary>
    /// Armour is floored at 0 before the comparison, so -1 never matches and the first frame fills
    /// the label.
    /// </summary>
    int shownArmor = -1;

    protected override void OnCreated() =>
        this.Listen(
            EventId.MainTankAppeared,
            () => lblName.Text = BattleController.MyVehicle?.vehicleInfo?.vehicleName ?? ""
        );

    protected override void OnFrame()
    {
        if (BattleController.MyVehicle is not { } own)
            return;
        lblReload.Text = WaitText(own.GetWeapon(ShellType.Usual).ReloadRemainingSeconds);
        // Reversing counts as positive speed and fractions are dropped: -12.6 gives 45.36 and
        // shows 45. Anything above 199 shows 199.
        lblSpeed.Text = Speeds[Math.Min((int)MathF.Abs(own.CurrentSpeed * KilometresPerHour), Speeds.Length - 1)];
        var armor = Math.Max(own.Armor, 0);
        if (armor != shownArmor)
            lblArmor.Text = MiscTools.GetCultureSpecificFormatOfNumber(shownArmor = armor);
    }

    string WaitText(float seconds)
    {
        // Rounding up keeps the loaded text back until no time is left: 0.04 seconds still reads
        // 0.1, and 2.34 reads 2.4. The last index caps the display at 19.9.
        var tenths = Maths.Clamp((int)MathF.Ceiling(seconds * 10), 0, waits.Length - 1);
        return waits[tenths] ??=
            tenths == 0
                ? Localizer.GetText("lblGunLoaded")
                : Localizer.GetText("lblGunLoading", (tenths / 10f).ToString("0.0", GameData.cultureInfo));
    }
}
