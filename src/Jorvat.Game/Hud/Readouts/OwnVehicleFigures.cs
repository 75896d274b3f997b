using Jorvat.Game.Tools;

namespace Jorvat.Game.Hud;

/// <summary>The name and the figures that stand beside the own vehicle's bars.</summary>
public sealed class OwnVehicleFigures : Component
{
    const float KilometresPerHour = 3.6f;

    public required Label lblName;
    public required Label lblSpeed;
    public required Label lblArmor;
    public required Label lblReload;

    static readonly string[] Percents = [.. Enumerable.Range(0, 101).Select(percent => $"{percent} %")];
    static readonly string[] Speeds = [.. Enumerable.Range(0, 200).Select(speed => $"{speed}")];

    int shownArmor = -1;

    protected override void OnCreated() =>
        this.Listen(EventId.MainTankAppeared, () => lblName.Text = Roster.Own?.vehicleInfo?.vehicleName ?? "");

    protected override void OnFrame()
    {
        if (Roster.Own is not { } own)
            return;
        lblReload.Text = Percents[Maths.Clamp((int)(own.WeaponReloadingProgress * 100), 0, 100)];
        lblSpeed.Text = Speeds[Math.Min((int)MathF.Abs(own.CurrentSpeed * KilometresPerHour), Speeds.Length - 1)];
        int armor = Math.Max(own.Armor, 0);
        if (armor != shownArmor)
            lblArmor.Text = MiscTools.GetCultureSpecificFormatOfNumber(shownArmor = armor);
    }
}
