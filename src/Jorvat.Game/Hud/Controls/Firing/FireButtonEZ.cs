namespace Jorvat.Game.Hud.Controls.Firing;

/// <summary>The fire button of the EZ interface.</summary>
public sealed class FireButtonEZ : FireButtonCQ;
