/*
 * Gives each baked sound a property that loads its clip from one bundle. The getters call Load
 * without an argument, so the compiler passes the property's own name, and that is the name the
 * clip is looked up by. A property and its baked clip must therefore be renamed together, as a
 * mismatch shows only when the sound is loaded. No clip is kept here: each read goes through
 * BuiltIn.Load.
 */
using System.Runtime.CompilerServices;

namespace Jorvat.Scenes.Presentation;

/// <summary>The baked sounds, each under its own name.</summary>
public static class SoundLibrary
{
    public const string BundleName = "jorvat/sounds";

    /// <summary>
    /// Compiles to Load("ButtonClick"), and the others follow the same pattern.
    /// </summary>
    public static AudioClip ButtonClick => Load();
    public static AudioClip SmallArrow => Load();
    public static AudioClip CheckBox => Load();
    public static AudioClip Next => Load();
    public static AudioClip Back => Load();
    public static AudioClip TimerTick => Load();
    public static AudioClip ChatMessage => Load();
    public static AudioClip Pickup => Load();
    public static AudioClip Buying => Load();
    public static AudioClip BuyingConsumables => Load();
    public static AudioClip Reward => Load();
    public static AudioClip ModuleInstall => Load();
    public static AudioClip VehicleSelect => Load();
    public static AudioClip DecalSelect => Load();
    public static AudioClip MapSelect => Load();
    public static AudioClip ToBattle => Load();
    public static AudioClip ToTeamBattle => Load();
    public static AudioClip WheelSpin => Load();
    public static AudioClip WheelLoop => Load();
    public static AudioClip WheelStop => Load();
    public static AudioClip WheelWin => Load();

    public static AudioClip ShotLight => Load();
    public static AudioClip Shot => Load();
    public static AudioClip ShotHeavy => Load();
    public static AudioClip Explosion => Load();
    public static AudioClip MineBlast => Load();
    public static AudioClip ArmourHit => Load();
    public static AudioClip ShellBurst => Load();
    public static AudioClip Collision => Load();
    public static AudioClip TreeFall => Load();
    public static AudioClip WoodCrash => Load();
    public static AudioClip StoneCrash => Load();
    public static AudioClip Reloading => Load();
    public static AudioClip Respawn => Load();
    public static AudioClip Shield => Load();
    public static AudioClip MinePlaced => Load();
    /// <summary>
    /// The battle's ambience takes the wind as a steady loop, and the two birds as a pair with
    /// delays from 5 to 16.
    /// </summary>
    public static AudioClip Wind => Load();
    public static AudioClip Bird => Load();
    public static AudioClip OtherBird => Load();

    public static AudioClip Idle => Load();
    public static AudioClip Acceleration => Load();
    public static AudioClip Tracks => Load();
    public static AudioClip Reverse => Load();
    public static AudioClip TurretMotor => Load();

    /// <summary>
    /// The attribute needs an optional parameter, hence the default. Call this straight from a
    /// property: from a helper method it would receive the helper's name instead.
    /// </summary>
    static AudioClip Load([CallerMemberName] string name = "") => BuiltIn.Load<AudioClip>(BundleName, name);
}
