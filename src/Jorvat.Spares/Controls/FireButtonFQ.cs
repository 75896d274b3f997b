namespace Jorvat.Spares.Controls;

/// <summary>The fire button of the FQ interface: one colour for every press.</summary>
public sealed class FireButtonFQ : TintedFireButton;
