namespace Jorvat.Game.Composition;

/// <summary>The on-screen controls of a battle.</summary>
public sealed class ControlsInstallerBattle : ControlsInstaller;
