namespace Jorvat.Spares.Controls;

/// <summary>The fire button of the GZ interface: one colour for every press.</summary>
public sealed class FireButtonGZ : TintedFireButton;
