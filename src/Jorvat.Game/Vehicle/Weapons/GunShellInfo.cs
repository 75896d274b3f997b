/*
 * Builds the fixed traits of each kind of shell, with GetShellInfoForType as the single table and
 * UsualShell as its shortcut for the main gun.
 */
namespace Jorvat.Game.Vehicle;

/// <summary>What a weapon slot knows of its kind of shell.</summary>
public readonly record struct GunShellInfo(
    ShellType type,
    string shellTemplateName,
    float shellRadius,
    string? itemName,
    bool continuousFire,
    float speed,
    bool isPrimary
)
{
    public static GunShellInfo UsualShell => GetShellInfoForType(ShellType.Usual);

    /// <summary>
    /// An unlisted type gets the usual shell's traits but keeps its own type in the result.
    /// </summary>
    public static GunShellInfo GetShellInfoForType(ShellType type) =>
        type switch
        {
            ShellType.Missile_Med => Secondary(type, "Shell_Missile", "missile"),
            ShellType.Missile_SACLOS => Secondary(type, "Shell_SACLOSMissile", "missile"),
            ShellType.IRCM => Secondary(type, "Shell_IRCM", null),
            _ => new(type, "Shell_1", shellRadius: 0.2f, null, continuousFire: true, speed: 350, isPrimary: true),
        };

    public override string ToString() =>
        $"GunShellInfo: T = {type}, IN = {shellTemplateName}, ShPN = {shellRadius}, CF = {itemName}, ShR = {continuousFire},  S = {speed}, iP = {isPrimary}";

    /// <summary>
    /// Secondary shells share radius, speed and single fire, so a change here alters them all; only
    /// type, template and item differ.
    /// </summary>
    static GunShellInfo Secondary(ShellType type, string templateName, string? itemName) =>
        new(type, templateName, shellRadius: 0.4f, itemName, continuousFire: false, speed: 100, isPrimary: false);
}
