namespace Jorvat.Game.Foundation.Composition;

/// <summary>The on-screen controls of a battle.</summary>
public sealed class ControlsInstallerBattle : ControlsInstaller;
