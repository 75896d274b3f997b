namespace Jorvat.Game.Controls;

/// <summary>The fire button of the EZ interface.</summary>
public sealed class FireButtonEZ : FireButtonCQ;
