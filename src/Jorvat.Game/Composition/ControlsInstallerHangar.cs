namespace Jorvat.Game.Composition;

/// <summary>The on-screen controls of the hangar, where the player arranges them.</summary>
public sealed class ControlsInstallerHangar : ControlsInstaller;
